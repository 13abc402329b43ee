#pragma once

// Draws the interface as it stands, and tells how much of the time was not the graphics device's.
double OwnSecondsOfDrawing();
