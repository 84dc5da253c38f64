#pragma once
#include "client/mainmenu/crates/open_crate_window.h"  // where it lives now
