#include "engine/draw/shader.h"
#include "base/values/exceptions.h"
#include "engine/scenes/resources.h"

namespace Engine {

static GLuint Compile(GLenum kind, const std::string& path) {
    auto text = Resources::Text(path);
    if (text.IsNull()) throw FormatException("there is no content/" + path);
    GLuint shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (isGood) return shader;
    char fault[1000] = "";
    glGetShaderInfoLog(shader, sizeof fault, nullptr, fault);
    throw FormatException("content/" + path + ": " + fault);
}

Shader::Shader(const std::string& name) : program(glCreateProgram()) {
    GLuint parts[] = {Compile(GL_VERTEX_SHADER, "shaders/" + name + ".vert"),
                      Compile(GL_FRAGMENT_SHADER, "shaders/" + name + ".frag")};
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
