#pragma once

namespace Engine {

// Where each key of a long map stands. Short maps do without: looking through a few entries is as fast.
template<class Key>
class KeyPositions {
public:
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;

    static constexpr size_t SHORTEST = 12;

    void Add(KeyView inKey, size_t inPosition);
    void Clear() { m_sorted.clear(); }
    std::optional<size_t> Find(KeyView inKey) const;

private:
    std::vector<std::pair<Key, uint32_t>> m_sorted;
};

// A map that keeps the order in which its keys came. Its keys are numbers (int) or texts (std::string).
template<class Key, class T>
class OrderedMap {
public:
    using Entry = std::pair<Key, T>;
    using KeyView = KeyPositions<Key>::KeyView;

    bool IsEmpty() const { return m_entries.empty(); }
    size_t Count() const { return m_entries.size(); }
    auto begin() const { return m_entries.begin(); }
    auto end() const { return m_entries.end(); }
    auto begin() { return m_entries.begin(); }
    auto end() { return m_entries.end(); }

    // By place, not by key.
    const Entry& EntryAt(size_t inPosition) const { return m_entries.at(inPosition); }
    Entry& EntryAt(size_t inPosition) { return m_entries.at(inPosition); }
    const Entry& First() const { return m_entries.at(0); }
    const Entry& Last() const { return m_entries.at(m_entries.size() - 1); }

    // By key: none when it is missing; Get throws then, and the brackets add it.
    T* Find(KeyView inKey) { return const_cast<T*>(std::as_const(*this).Find(inKey)); }
    const T* Find(KeyView inKey) const
    {
        const std::optional<size_t> position = positionOf(inKey);
        return position ? &m_entries[*position].second : nullptr;
    }
    const T& Get(KeyView inKey) const
    {
        const T* found = Find(inKey);
        return found ? *found : throw std::out_of_range("The map has no such key");
    }
    T& Get(KeyView inKey) { return const_cast<T&>(std::as_const(*this).Get(inKey)); }
    T GetOr(KeyView inKey, T inElse = T()) const
    {
        const T* found = Find(inKey);
        return found ? *found : std::move(inElse);
    }
    bool Contains(KeyView inKey) const { return positionOf(inKey).has_value(); }
    T& operator[](KeyView inKey)
    {
        T* found = Find(inKey);
        return found ? *found : add(inKey, T());
    }
    // Replaces the value or adds it.
    T& Set(KeyView inKey, T inValue)
    {
        T* found = Find(inKey);
        return found ? *found = std::move(inValue) : add(inKey, std::move(inValue));
    }

    bool Remove(KeyView inKey)
    {
        const std::optional<size_t> position = positionOf(inKey);
        if (!position)
            return false;
        m_entries.erase(m_entries.begin() + ptrdiff_t(*position));
        index();
        return true;
    }
    // By a test of each entry.
    template<class Test>
    void RemoveIf(Test inTest)
    {
        if (std::erase_if(m_entries, std::move(inTest)) > 0)
            index();
    }
    void Clear()
    {
        m_entries.clear();
        m_positions.Clear();
    }

    // For whoever knows the number of entries beforehand: so many empty ones, and then each one's key.
    void Reset(size_t inCount)
    {
        m_entries = std::vector<Entry>(inCount);
        m_positions.Clear();
    }
    void SetKeyAt(size_t inPosition, KeyView inKey)
    {
        m_entries[inPosition].first = inKey;
        if (m_entries.size() >= KeyPositions<Key>::SHORTEST)
            m_positions.Add(inKey, inPosition);
    }

    bool operator==(const OrderedMap& inOther) const { return m_entries == inOther.m_entries; }

private:
    T& add(KeyView inKey, T inValue)
    {
        m_entries.emplace_back(Key(inKey), std::move(inValue));
        if (m_entries.size() == KeyPositions<Key>::SHORTEST)
            index();
        else if (m_entries.size() > KeyPositions<Key>::SHORTEST)
            m_positions.Add(inKey, m_entries.size() - 1);
        return m_entries.back().second;
    }
    std::optional<size_t> positionOf(KeyView inKey) const
    {
        if (m_entries.size() >= KeyPositions<Key>::SHORTEST)
            return m_positions.Find(inKey);
        for (size_t position = 0; position < m_entries.size(); ++position) {
            if (m_entries[position].first == inKey)
                return position;
        }
        return std::nullopt;
    }
    void index()
    {
        m_positions.Clear();
        if (m_entries.size() < KeyPositions<Key>::SHORTEST)
            return;
        for (size_t position = 0; position < m_entries.size(); ++position)
            m_positions.Add(m_entries[position].first, position);
    }

    std::vector<Entry> m_entries;
    KeyPositions<Key> m_positions;
};

}
