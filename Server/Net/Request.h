#pragma once

namespace LocalServer {

struct Request {
    using Values = std::map<std::string, std::string, std::less<>>;

    std::string method = "POST";
    std::string host;
    std::string path; // with single slashes, without the query
    Values query;
    Values fields;         // of a form
    std::string languages; // that a browser prefers, by their codes: "zh-TW,zh;q=0.8,en;q=0.5"

    // As they came: unchecked, and empty when missing.
    const std::string& Field(std::string_view inName) const;
    const std::string& Query(std::string_view inName) const;
    // The same for two requests with one path and the same fields.
    std::string Digest() const;
};

struct Response {
    int status = 200;
    std::string type = "application/json; charset=utf-8";
    std::string body;
    std::filesystem::path file; // instead of a body

    static Response NotFound() { return {.status = 404, .type = "text/plain", .body = "Not found\n"}; }
    static Response Failed() { return {.status = 500, .type = "text/plain", .body = "Failed\n"}; }
};

}
