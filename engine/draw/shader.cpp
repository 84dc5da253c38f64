#include "engine/draw/shader.h"
#include <fstream>
#include <iterator>
#include "framework/values/exceptions.h"

namespace Engine {

static GLuint Compile(GLenum kind, const std::string& path) {
    std::ifstream in(path);
    std::string text{std::istreambuf_iterator<char>(in), {}};
    if (text.empty()) throw FormatException(path + " can't be read");
    GLuint shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (isGood) return shader;
    char fault[1000] = "";
    glGetShaderInfoLog(shader, sizeof fault, nullptr, fault);
    throw FormatException(path + ": " + fault);
}

Shader::Shader(const std::string& name) : program(glCreateProgram()) {
    GLuint parts[] = {Compile(GL_VERTEX_SHADER, "content/shaders/" + name + ".vert"),
                      Compile(GL_FRAGMENT_SHADER, "content/shaders/" + name + ".frag")};
    for (GLuint part : parts) glAttachShader(program, part);
    glLinkProgram(program);
    for (GLuint part : parts) glDeleteShader(part);
    GLint isGood = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isGood);
    if (isGood) return;
    char fault[1000] = "";
    glGetProgramInfoLog(program, sizeof fault, nullptr, fault);
    throw FormatException("content/shaders/" + name + ": " + fault);
}

}
