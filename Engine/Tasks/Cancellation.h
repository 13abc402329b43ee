#pragma once

namespace Engine {

// Thrown where a cancelled operation was awaited. It ends silently when nobody catches it.
class Cancelled final : public std::exception {
public:
    const char* what() const noexcept override { return "The operation was cancelled."; }
};

class CancellationState;

// Ends a registration with its own life.
class [[nodiscard]] CancellationRegistration {
public:
    CancellationRegistration() = default;
    CancellationRegistration(std::weak_ptr<CancellationState> inState, uint64_t inNumber);
    CancellationRegistration(CancellationRegistration&& inOther) noexcept;
    CancellationRegistration& operator=(CancellationRegistration&& inOther) noexcept;
    ~CancellationRegistration();

private:
    std::weak_ptr<CancellationState> m_state;
    uint64_t m_number = 0;
};

// Tells an operation that nobody wants its result any more. A token made from nothing is never cancelled.
// IsCancelled may be asked on any thread, all else on the main one.
class CancellationToken {
public:
    CancellationToken() = default;

    bool CanBeCancelled() const { return m_state != nullptr; }
    bool IsCancelled() const;
    void ThrowIfCancelled() const;
    // Runs inside the call that cancels; at once when that has happened already.
    CancellationRegistration OnCancel(std::function<void()> inCallback) const;
    bool operator==(const CancellationToken&) const = default;

private:
    friend class CancellationSource;
    std::shared_ptr<CancellationState> m_state;
};

class CancellationSource {
public:
    CancellationSource();
    // Cancelled with any of the given tokens, also when this source is gone.
    explicit CancellationSource(std::initializer_list<CancellationToken> inLinked);
    CancellationSource(CancellationSource&&) = default;
    CancellationSource& operator=(CancellationSource&&) = default;

    const CancellationToken& Token() const { return m_token; }
    bool IsCancelled() const { return m_token.IsCancelled(); }
    void Cancel();
    // In seconds of game time, tested by the frame loop; a later call replaces an earlier one.
    void CancelAfter(double inSeconds);

private:
    CancellationToken m_token;
};

}
