/*
 * Searches a board breadth first from one square, and keeps for each reached square the one it was
 * first reached from, which makes every route a shortest one.
 */
#include "Server/Rules/Sorties/Roads.h"

namespace LocalServer {

Roads::Roads(const BoardPlan& inBoard, int inStatus, int inFrom, const std::function<bool(int)>& inGoesOn)
    : m_reached {inFrom}, m_before {{inFrom, 0}}
{
    for (size_t i = 0; i < m_reached.size(); ++i) {
        const int from = m_reached[i];
        if (from != inFrom && !inGoesOn(from))
            continue;
        for (const int next : inBoard.At(from).NextAt(inStatus)) {
            if (m_before.try_emplace(next, from).second)
                m_reached.push_back(next);
        }
    }
}

std::vector<int> Roads::RouteTo(int inTo) const
{
    std::vector<int> route;
    // Walks back from the goal, so it must be reached: at() throws otherwise.
    for (int id = inTo; id != m_reached.front(); id = m_before.at(id))
        route.insert(route.begin(), id);
    return route;
}

}
