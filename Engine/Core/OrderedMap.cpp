/*
 * Keeps pairs of key and position sorted by key, so that adding and finding both reach their place
 * by binary search.
 */
#include "Engine/Core/OrderedMap.h"

namespace Engine {

template<class Key>
void KeyPositions<Key>::Add(KeyView inKey, size_t inPosition)
{
    const auto place = std::ranges::lower_bound(m_sorted, inKey, {}, &std::pair<Key, uint32_t>::first);
    // An equal key goes in front of the older one, so Find gives the position added last.
    m_sorted.emplace(place, Key(inKey), uint32_t(inPosition));
}

template<class Key>
std::optional<size_t> KeyPositions<Key>::Find(KeyView inKey) const
{
    const auto place = std::ranges::lower_bound(m_sorted, inKey, {}, &std::pair<Key, uint32_t>::first);
    return place != m_sorted.end() && place->first == inKey ? std::optional<size_t>(place->second) : std::nullopt;
}

template class KeyPositions<int>;
template class KeyPositions<std::string>;

}
