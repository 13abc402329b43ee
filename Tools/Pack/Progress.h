#pragma once

namespace Pack {

// How far a long piece of work is, on a line of the terminal that moves. Silent where there is no terminal.
class Progress {
public:
    Progress(const char* inWork, size_t inCount);
    ~Progress(); // clears the line
    void Step(); // from any thread

private:
    void show() const;

    const char* m_work;
    size_t m_count;
    bool m_isShown;
    std::mutex m_mutex; // for these two
    size_t m_done = 0;
    size_t m_percent = 0;
};

}
