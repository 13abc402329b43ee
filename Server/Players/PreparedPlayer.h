#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// One line of a prepared player: a word, its values, then options.
//     sword 85 level=20 repair=30m
// Every reader throws for what it can't read, and so does a line with an option that nobody has asked for.
class PlayerLine {
public:
    explicit PlayerLine(std::string_view inText);

    const std::string& Word() const { return m_word; }
    std::span<const std::string> Values() const { return m_values; }
    const std::string& Rest(); // all after the word, as it stands: what looks like an option is none
    int Int(size_t inPosition) const;
    std::vector<int> Ints() const; // all values

    std::optional<std::string> Option(std::string_view inName);
    int Int(std::string_view inOption, int inFallback);
    std::vector<int> Ints(std::string_view inOption);           // "3,5"
    std::optional<Seconds> Duration(std::string_view inOption); // "90s", "30m", "2h", "3d", also below 0
    void CheckAllRead() const;

private:
    std::string m_word;
    std::string m_rest;
    std::vector<std::string> m_values;
    std::map<std::string, std::string, std::less<>> m_options; // those not yet asked for
};

// A word that lines can begin with. Those of the shared rules stand in PlayerWords.cpp; a feature's own, in its file:
//     const PlayerWord STAMPS {"stamps", [](Player& player, PlayerLine& line) { ... }};
class PlayerWord {
public:
    PlayerWord(const char* inWord, void (*inApply)(Player&, PlayerLine&));
};

// A file of this folder, NAME.player: what differs from a player who has just entered the world. Its first line is a
// comment that says who it is, for "./play --as". "like NAME" stands for the lines of another one, "now DATE" sets
// the day it is for.
class PreparedPlayer {
public:
    static std::vector<std::string> Names();

    // With further lines, for one test.
    explicit PreparedPlayer(const std::string& inName, std::string_view inMoreLines = {});

    std::optional<Seconds> Now() const { return m_now; }
    void ApplyTo(Player& ioPlayer) const; // a mistake is thrown with its file and line

private:
    struct Line {
        std::string place;
        std::string text;
    };

    void readFile(const std::string& inName, int inDepth);
    void read(const std::string& inSource, std::string_view inText, int inDepth);

    std::vector<Line> m_lines;
    std::optional<Seconds> m_now;
};

}
