#pragma once

// A game that saves nothing says so before the player wins anything in it; once, until it saves again.
void tellUnsaved();
