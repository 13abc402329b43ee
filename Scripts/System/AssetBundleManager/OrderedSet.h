/*
 * Keeps each element twice: in a vector for the order and in a hash set for quick lookup. Add is
 * the one place that changes them, so both hold the same elements.
 */
#pragma once

namespace Morvek {

// A set that keeps the order in which its elements came.
template<class T, class Hash = std::hash<T>>
class OrderedSet {
public:
    OrderedSet() = default;
    explicit OrderedSet(const std::vector<T>& inElements)
    {
        for (const T& element : inElements)
            Add(element);
    }

    // False when it is there already.
    bool Add(const T& inElement)
    {
        // The set decides first, so a duplicate never reaches the vector: adding 3, 1, 3 leaves 3,
        // 1.
        if (!m_known.insert(inElement).second)
            return false;
        m_elements.push_back(inElement);
        return true;
    }
    bool Contains(const T& inElement) const { return m_known.contains(inElement); }
    bool IsEmpty() const { return m_elements.empty(); }
    size_t Count() const { return m_elements.size(); }
    // Refers to the vector itself. An Add may move its storage, so don't add while iterating.
    const std::vector<T>& Elements() const { return m_elements; }
    auto begin() const { return m_elements.begin(); }
    auto end() const { return m_elements.end(); }

private:
    std::vector<T> m_elements;
    std::unordered_set<T, Hash> m_known;
};

}
