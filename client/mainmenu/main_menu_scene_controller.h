#pragma once
#include "common/base_behaviour.h"

namespace Kestrova::Client {

// Conducts the main menu: what it asks the server for and which windows it opens by itself.
class MainMenuSceneController : public BaseBehaviour {
public:
    CLASS(MainMenuSceneController, BaseBehaviour)

    virtual void OnActivateInit() {}
    virtual void RunStartUp() {}
};

}
