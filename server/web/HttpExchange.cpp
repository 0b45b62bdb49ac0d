/*
 * Reads one HTTP request from a connection, has the handler answer it and sends the response.
 * Serve drives this: Receive collects bytes up to the end of the head, ReadHead and BodyLength
 * check it, and then the body is read to its announced length. A check that fails throws an
 * HttpRefusal, which Serve turns into a response with that status and no body. The parsing works
 * on views into the received bytes, so these stay unchanged until the head is read.
 */
#include "server/web/HttpExchange.h"

#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Strings.h"
#include "server/web/Connections.h"

namespace serving {

using namespace orrery;

namespace {

constexpr size_t largestHead = 16 << 10, largestBody = 64 << 10;  // enough for the ids of thousands of cards
constexpr std::string_view lineEnd = "\r\n", headEnd = "\r\n\r\n";

/// Is thrown to answer with it.
enum class HttpRefusal {
    // The values are the HTTP status codes themselves, as Serve casts them into the response.
    BadRequest = 400,
    LengthRequired = 411,
    ContentTooLarge = 413,
    UnsupportedMediaType = 415,
    HeadTooLarge = 431,
    NotImplemented = 501,
};

void Expect(bool holds, HttpRefusal otherwise = HttpRefusal::BadRequest) {
    if (!holds) throw otherwise;
}

/// What stands before the first `mark`, and what behind it.
std::pair<std::string_view, std::string_view> CutAt(std::string_view mark, std::string_view text) {
    // Without the mark all of the text is the first part and the second is empty. Cutting "a=b=c"
    // at "=" gives "a" and "b=c".
    const size_t length = std::min(text.find(mark), text.size());
    return {text.substr(0, length), text.substr(std::min(length + mark.size(), text.size()))};
}

std::string_view TakeLine(std::string_view& head) {
    const auto [line, rest] = CutAt(lineEnd, head);
    // Also refuses a lone carriage return or line feed within a line. As uint8_t, bytes from 128
    // up are not negative and pass.
    Expect(std::ranges::none_of(line, [](uint8_t letter) { return letter < ' ' && letter != '\t'; }));
    head = rest;
    return line;
}

void ReadTarget(std::string_view target, HttpRequest& request) {
    const auto [path, query] = CutAt("?", target);
    Expect(path.starts_with('/'));
    request.path = Percent::Decode(path);
    for (const std::string& pair : Strings::Split(query, '&')) {
        const auto [name, value] = CutAt("=", pair);
        // Decoded only after the splitting, so an encoded "&" or "=" stays part of its name or
        // value. Of equal names the first counts: "a=1&a=2" gives 1.
        if (!name.empty()) request.query.emplace(Percent::Decode(name), Percent::Decode(value));
    }
}

HttpRequest ReadHead(std::string_view head) {
    HttpRequest request;
    const auto [method, targetAndVersion] = CutAt(" ", TakeLine(head));
    const auto [target, version] = CutAt(" ", targetAndVersion);
    // A surplus space ends up in the version and is refused here: "GET /a b HTTP/1.1" leaves "b
    // HTTP/1.1".
    Expect(version == "HTTP/1.1" || version == "HTTP/1.0");
    Expect(method == "GET" || method == "POST", HttpRefusal::NotImplemented);
    request.method = method;
    ReadTarget(target, request);

    while (!head.empty()) {
        const std::string_view line = TakeLine(head);
        const auto [name, value] = CutAt(":", line);
        // The name is shorter than the line only when there is a colon. Forbidding blanks in it
        // also refuses continued lines, which begin with one.
        Expect(!name.empty() && name.size() < line.size() && name.find_first_of(" \t") == name.npos);
        const bool isNew = request.headers.emplace(Strings::ToLower(name), Strings::Trim(value)).second;
        // Other repeated headers keep their first value, but two lengths would leave it open where
        // the body ends.
        Expect(isNew || !Strings::EqualsIgnoringCase(name, "content-length"));
    }
    return request;
}

size_t BodyLength(const HttpRequest& request) {
    Expect(!request.headers.contains("transfer-encoding"), HttpRefusal::LengthRequired);
    Expect(!request.headers.contains("content-encoding"), HttpRefusal::UnsupportedMediaType);
    const auto header = request.headers.find("content-length");
    if (header == request.headers.end()) {
        Expect(request.method == "GET", HttpRefusal::LengthRequired);
        return 0;
    }
    const std::string& digits = header->second;
    size_t length = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), length);
    // The order of these two checks separates bad from too large. "12x" stops at the x and is a
    // bad request; a number too big for size_t is read to its end, passes here and is refused as
    // too large by its error.
    Expect(end == digits.data() + digits.size() && !digits.empty());
    Expect(error == std::errc() && length <= largestBody, HttpRefusal::ContentTooLarge);
    return length;
}

/// Nothing when the client ends before its request does, or is late.
std::optional<HttpRequest> Receive(Connection& connection) {
    std::string bytes;
    size_t headLength = 0;
    while ((headLength = bytes.find(headEnd)) == bytes.npos) {
        // Checked before each further read, so a head that never ends can't make `bytes` grow on
        // and on.
        Expect(bytes.size() <= largestHead, HttpRefusal::HeadTooLarge);
        if (!connection.Read(bytes)) return {};
    }
    HttpRequest request = ReadHead(std::string_view(bytes).substr(0, headLength));
    const size_t bodyLength = BodyLength(request);
    // What came along behind the head is already the start of the body.
    bytes.erase(0, headLength + headEnd.size());

    const bool waitsForGoAhead = Strings::EqualsIgnoringCase(request.Header("expect"), "100-continue");
    // Such a client holds its body back until told to go on. If the body is already here, there is
    // nothing to ask for.
    if (waitsForGoAhead && bytes.size() < bodyLength) connection.Write("HTTP/1.1 100 Continue\r\n\r\n");
    while (bytes.size() < bodyLength)
        if (!connection.Read(bytes)) return {};
    // Cuts off what follows the body, as a connection serves just one request.
    bytes.resize(bodyLength);
    request.body = std::move(bytes);
    return request;
}

void Send(const HttpResponse& response, Connection& connection) {
    // Announces the full size even when breaksAfter cuts the body: of 100 bytes with a break after
    // 40, the client is promised 100 and gets 40, so it can tell that the answer is incomplete.
    std::string bytes = "HTTP/1.1 " + std::to_string(response.status) +
                        " \r\nConnection: close\r\nContent-Type: " + response.type +
                        "\r\nContent-Length: " + std::to_string(response.body.size()) + "\r\n\r\n";
    bytes.append(response.body, 0, response.breaksAfter.value_or(response.body.npos));
    connection.Write(bytes);
}

}

void Serve(Connection& connection, const HttpServer::Handler& handler) {
    HttpResponse response;
    try {
        const std::optional<HttpRequest> request = Receive(connection);
        // Nobody is left to answer, or the time is up, so the connection ends without a response.
        if (!request) return;
        response = handler(*request);
    } catch (const HttpRefusal refusal) {
        response.status = int(refusal);
    }
    Send(response, connection);
}

}
