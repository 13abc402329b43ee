#pragma once

namespace Engine {

class Painter;

// What is handed down an interface while it is drawn.
struct Drawing {
    Painter& painter;
    float alpha = 1; // of all groups around
};

}
