#pragma once

// Asks about the run that waits: whether it goes on, or what its match was closed on, the question after a
// lost level or the reward for the chapter.
void resumeRun();
