#pragma once

namespace Engine {

// Does something when its scope ends, however it ends: by return, failure or cancellation.
//     const Finally restore([cover = m_cover] { if (cover) cover->SetActive(false); });
// A failure of the action is reported, since it has nowhere else to go.
class [[nodiscard]] Finally {
public:
    explicit Finally(std::function<void()> inAction) : m_action(std::move(inAction)) { }
    Finally(const Finally&) = delete;
    ~Finally();

    void Dismiss() { m_action = {}; }

private:
    std::function<void()> m_action;
};

}
