#include "common/WebServer.h"

#include "engine/App.h"

#include <fmt/format.h>

#include <arpa/inet.h>
#include <csignal>
#include <openssl/ssl.h>
#include <openssl/x509.h>
#include <unistd.h>

using namespace std::chrono_literals;

namespace {

bool send(int client, const std::string& bytes) {
    return ::send(client, bytes.data(), bytes.size(), MSG_NOSIGNAL) > 0;
}

std::string readRequest(int client) {
    std::string all;
    char bytes[4096];
    for (ssize_t count; (count = read(client, bytes, sizeof bytes)) > 0;) {
        all.append(bytes, count);
        const size_t head = all.find("\r\n\r\n"), length = all.find("Content-Length: ");
        if (head == std::string::npos || length == std::string::npos) continue;
        const std::string form = all.substr(head + 4);
        if (form.size() >= std::stoul(all.substr(length + 16)))
            return all.substr(0, all.find("HTTP/")) + form;
    }
    return all;
}

// Right in everything, but signed by nobody else.
X509* certificateOf(EVP_PKEY* key) {
    X509* const certificate = X509_new();
    X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME* const name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                               -1, -1, 0);
    X509_set_issuer_name(certificate, name);
    X509_sign(certificate, key, EVP_sha256());
    return certificate;
}

void replyWithOwnCertificate(int client) {
    EVP_PKEY* const key = EVP_PKEY_Q_keygen(nullptr, nullptr, "EC", "P-256");
    X509* const certificate = certificateOf(key);
    SSL_CTX* const settings = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(settings, certificate);
    SSL_CTX_use_PrivateKey(settings, key);
    SSL* const line = SSL_new(settings);
    SSL_set_fd(line, client);
    const std::string reply = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n{}";
    char request[4096];
    if (SSL_accept(line) == 1 && SSL_read(line, request, sizeof request) > 0)
        SSL_write(line, reply.data(), static_cast<int>(reply.size()));
    SSL_free(line);
    SSL_CTX_free(settings);
    X509_free(certificate);
    EVP_PKEY_free(key);
}

}  // namespace

WebServer::WebServer(std::vector<Reply> replies, Speaks speaks)
    : _replies(std::move(replies)), _speaks(speaks), _socket(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    auto* const any = reinterpret_cast<sockaddr*>(&place);
    if (bind(_socket, any, size) != 0 || listen(_socket, 8) != 0 || getsockname(_socket, any, &size) != 0)
        throw std::runtime_error("there is no port on the loopback");
    _address =
        fmt::format("{}://127.0.0.1:{}", speaks == Speaks::plainly ? "http" : "https", ntohs(place.sin_port));
    _thread = std::jthread([this](std::stop_token stop) { serve(stop); });
}

WebServer::~WebServer() {
    shutdown(_socket, SHUT_RDWR);
    _thread = {};
    close(_socket);
}

std::vector<std::string> WebServer::requests() const {
    const std::scoped_lock lock(_guard);
    return _requests;
}

void WebServer::serve(std::stop_token stop) {
    sigset_t brokenPipe;
    sigemptyset(&brokenPipe);
    sigaddset(&brokenPipe, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);
    for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0; close(client)) {
        if (_speaks == Speaks::plainly) reply(client, stop);
        else replyWithOwnCertificate(client);
    }
}

void WebServer::reply(int client, const std::stop_token& stop) {
    std::string request = readRequest(client);
    std::unique_lock lock(_guard);
    const Reply& it = _replies[std::min(_requests.size(), _replies.size() - 1)];
    _requests.push_back(std::move(request));
    lock.unlock();

    const std::string head = fmt::format("HTTP/1.1 {} Well\r\nConnection: close\r\n", it.status);
    switch (it.manner) {
        case Reply::Manner::usual:
            send(client, fmt::format("{}Content-Length: {}\r\n\r\n{}", head, it.body.size(), it.body));
            break;
        case Reply::Manner::silent:
            while (!stop.stop_requested()) std::this_thread::sleep_for(1ms);
            break;
        case Reply::Manner::endless:
            send(client, head + "\r\n");
            while (!stop.stop_requested() && send(client, std::string(1 << 16, 'x'))) continue;
            break;
        case Reply::Manner::notHttp: send(client, it.body);
    }
}

bool framesUntil(const std::function<bool()>& condition) {
    for (const auto end = std::chrono::steady_clock::now() + 20s; !condition();) {
        if (std::chrono::steady_clock::now() > end) return false;
        std::this_thread::sleep_for(1ms);
        engine::App::current().frame(0);
    }
    return true;
}
