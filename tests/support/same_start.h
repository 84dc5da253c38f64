#pragma once

// The same moment and the same chance, whatever ran before
void StartTheSame(int chance = 1);
