#pragma once

#include "Server/Rules/Sorties/BoardPlan.h"

namespace LocalServer {

// Where the roads of a board lead from one square, and by which way. No road leads on from squares that the condition
// refuses, but the first.
class Roads {
public:
    Roads(const BoardPlan& inBoard, int inStatus, int inFrom, const std::function<bool(int)>& inGoesOn);

    const std::vector<int>& Reached() const { return m_reached; } // by their distance, the square itself first
    bool Reach(int inTo) const { return m_before.contains(inTo); }
    std::vector<int> RouteTo(int inTo) const; // without the square where it begins

private:
    std::vector<int> m_reached;
    std::map<int, int> m_before; // the square that leads to it
};

}
