#pragma once

// Puts the game's screens and services in the places where the lower rooms call upward. Whoever runs the
// whole game calls it once, before the first scene; tests of one room do without, and have stand-ins.
void startServices();
