#pragma once

namespace Pack {

// How far a long piece of work is, on a line of the terminal that moves. Silent where there is no terminal.
class Progress {
public:
    Progress(const char* inWork, size_t inWhole);
    ~Progress();                   // clears the line
    void Step(size_t inShare = 1); // of the whole; from any thread

private:
    void show() const;

    const char* m_work;
    size_t m_whole;
    bool m_isShown;
    std::mutex m_mutex; // for these two
    size_t m_done = 0;
    size_t m_percent = 0;
};

}
