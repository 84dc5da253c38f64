#pragma once
#include <string>
#include <GLES3/gl3.h>

namespace Engine {

// A pair of programs from content/shaders/. A fault in one ends with its file and the compiler's words.
class Shader {
public:
    explicit Shader(const std::string& name);
    ~Shader() { glDeleteProgram(program); }
    Shader(const Shader&) = delete;

    void Use() const { glUseProgram(program); }
    GLint Find(const char* value) const { return glGetUniformLocation(program, value); }

private:
    GLuint program;
};

}
