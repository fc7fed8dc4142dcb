#pragma once

// Puts the game's screens and services in the places where the lower rooms call upward. Whoever runs the whole game calls it once,
// before the first scene; without it nobody answers, which is what tests of one room want.
void startServices();
