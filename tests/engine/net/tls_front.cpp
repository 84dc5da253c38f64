#include "tests/engine/net/tls_front.h"
#include <memory>
#include <arpa/inet.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <openssl/x509v3.h>
#include <poll.h>
#include <unistd.h>

static std::string Text(BIO* memory) {
    char* data;
    long length = BIO_get_mem_data(memory, &data);
    std::string text(data, length);
    BIO_free(memory);
    return text;
}

Certificate::Certificate(const std::string& name) {
    EVP_PKEY* pair = EVP_EC_gen("P-256");
    X509* x509 = X509_new();
    X509_set_version(x509, 2);
    ASN1_INTEGER_set(X509_get_serialNumber(x509), 1);
    X509_gmtime_adj(X509_getm_notBefore(x509), -60);
    X509_gmtime_adj(X509_getm_notAfter(x509), 3600);
    X509_set_pubkey(x509, pair);
    auto subject = X509_get_subject_name(x509);
    X509_NAME_add_entry_by_txt(subject, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("test"), -1, -1, 0);
    X509_set_issuer_name(x509, subject);
    auto names = X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, name.c_str());
    X509_add_ext(x509, names, -1);
    X509_EXTENSION_free(names);
    X509_sign(x509, pair, EVP_sha256());

    BIO* memory = BIO_new(BIO_s_mem());
    PEM_write_bio_X509(memory, x509);
    certificate = Text(memory);
    memory = BIO_new(BIO_s_mem());
    PEM_write_bio_PrivateKey(memory, pair, nullptr, nullptr, 0, nullptr, nullptr);
    key = Text(memory);
    X509_free(x509);
    EVP_PKEY_free(pair);
}

static sockaddr_in Loopback(int port) {
    return {.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}};
}

TlsFront::TlsFront(const Certificate& certificate, int plainPort) : listener(socket(AF_INET, SOCK_STREAM, 0)) {
    auto address = Loopback(0);
    socklen_t length = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), length);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
    port = ntohs(address.sin_port);
    listen(listener, 5);
    thread = std::thread([=, this] { Serve(certificate, plainPort); });
}

TlsFront::~TlsFront() {
    isOver = true;
    thread.join();
    close(listener);
}

static bool IsReadable(int line) {
    pollfd waiting = {line, POLLIN, 0};
    return poll(&waiting, 1, 10) > 0;
}

void TlsFront::Serve(Certificate certificate, int plainPort) {
    std::unique_ptr<SSL_CTX, void (*)(SSL_CTX*)> context(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
    BIO* memory = BIO_new_mem_buf(certificate.certificate.data(), -1);
    X509* x509 = PEM_read_bio_X509(memory, nullptr, nullptr, nullptr);
    SSL_CTX_use_certificate(context.get(), x509);
    X509_free(x509);
    BIO_free(memory);
    memory = BIO_new_mem_buf(certificate.key.data(), -1);
    EVP_PKEY* key = PEM_read_bio_PrivateKey(memory, nullptr, nullptr, nullptr);
    SSL_CTX_use_PrivateKey(context.get(), key);
    EVP_PKEY_free(key);
    BIO_free(memory);

    while (!isOver) {
        if (!IsReadable(listener)) continue;
        int outer = accept(listener, nullptr, nullptr), inner = socket(AF_INET, SOCK_STREAM, 0);
        SSL* secure = SSL_new(context.get());
        SSL_set_fd(secure, outer);
        auto address = Loopback(plainPort);
        bool isGood = SSL_accept(secure) == 1 && !connect(inner, reinterpret_cast<sockaddr*>(&address), sizeof address);
        char data[4096];
        while (isGood && !isOver) {
            if (SSL_pending(secure) || IsReadable(outer)) {
                int count = SSL_read(secure, data, sizeof data);
                isGood = count > 0 && write(inner, data, count) == count;
            }
            if (IsReadable(inner)) {
                ssize_t count = read(inner, data, sizeof data);
                isGood = isGood && count > 0 && SSL_write(secure, data, count) == count;
            }
        }
        SSL_free(secure);
        close(outer);
        close(inner);
    }
}
