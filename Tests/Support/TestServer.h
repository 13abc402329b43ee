#pragma once

#include "Engine/Net/Wire.h"

// A server over HTTPS inside the test, that can misbehave on purpose. Every https address leads to it, and its
// certificate, made for the run, is trusted. Make it after the Stage.
class TestServer {
public:
    struct Request {
        std::string method;
        std::string path; // with its query
        Engine::Headers headers;
        std::string body;

        // A form field of the body, unescaped.
        std::string Field(std::string_view inName) const;
        std::string Header(std::string_view inName) const { return Engine::FindHeader(headers, inName); }
    };
    struct Reply {
        enum class Manner {
            Whole,
            Silent,  // no answer until Speak, then this one
            Stalled, // half the body, and the rest after Speak
            Cut,     // the connection breaks in the middle of the body
            Hangup,  // the connection breaks without an answer
            Last,    // a whole answer; then the connection closes, though it was to be kept
        };
        std::string body;
        int status = 200;
        Engine::Headers headers = {};
        Manner manner = Manner::Whole;
        std::optional<size_t> announcedLength = {};
    };
    // Runs on a thread of the server, for one request at a time.
    using Handler = std::function<Reply(const Request&)>;

    explicit TestServer(Handler inHandler);
    ~TestServer();

    void SetHandler(Handler inHandler);
    std::vector<Request> Requests() const;
    size_t Count(std::string_view inPathStart) const;
    void Speak();
    int Halves() const; // how many stalled answers have begun

private:
    struct Private;
    std::unique_ptr<Private> m_private;
};
