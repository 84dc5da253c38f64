// OpenGL without a device, for measuring our own share of drawing. Any arguments are taken and dropped; the calls
// that draw are counted.
extern "C" {

int drawCalls = 0;

#define EMPTY(name) void name() {}
EMPTY(glAttachShader) EMPTY(glBindBuffer) EMPTY(glBindFramebuffer) EMPTY(glBindRenderbuffer) EMPTY(glBindTexture)
EMPTY(glBindVertexArray) EMPTY(glBlendFunc) EMPTY(glBlitFramebuffer) EMPTY(glBufferData) EMPTY(glClear)
EMPTY(glClearColor) EMPTY(glColorMask) EMPTY(glCompileShader) EMPTY(glCopyTexSubImage2D) EMPTY(glCullFace)
EMPTY(glDeleteBuffers) EMPTY(glDeleteFramebuffers) EMPTY(glDeleteProgram) EMPTY(glDeleteRenderbuffers)
EMPTY(glFramebufferTexture2D) EMPTY(glInvalidateFramebuffer) EMPTY(glUniform1f)
EMPTY(glDeleteShader) EMPTY(glDeleteTextures) EMPTY(glDeleteVertexArrays) EMPTY(glDepthFunc) EMPTY(glDepthMask)
EMPTY(glDisable) EMPTY(glEnable) EMPTY(glEnableVertexAttribArray) EMPTY(glFramebufferRenderbuffer) EMPTY(glFrontFace)
EMPTY(glGenBuffers) EMPTY(glGenFramebuffers) EMPTY(glGenRenderbuffers) EMPTY(glGenTextures) EMPTY(glGenVertexArrays)
EMPTY(glGetIntegerv) EMPTY(glLinkProgram) EMPTY(glReadPixels) EMPTY(glRenderbufferStorageMultisample)
EMPTY(glPolygonOffset)
EMPTY(glShaderSource) EMPTY(glTexParameteri) EMPTY(glTexStorage2D) EMPTY(glTexSubImage2D) EMPTY(glUniform2f)
EMPTY(glUniformMatrix4fv) EMPTY(glUseProgram) EMPTY(glVertexAttribDivisor) EMPTY(glVertexAttribPointer)
EMPTY(glViewport) EMPTY(glGetShaderInfoLog) EMPTY(glGetProgramInfoLog)

void glDrawArrays() { ++drawCalls; }
void glDrawArraysInstanced() { ++drawCalls; }
void glDrawElementsInstanced() { ++drawCalls; }
unsigned glCreateProgram() { return 1; }
unsigned glCreateShader() { return 1; }
int glGetUniformLocation() { return 0; }
void glGetShaderiv(unsigned, unsigned, int* isGood) { *isGood = 1; }
void glGetProgramiv(unsigned, unsigned, int* isGood) { *isGood = 1; }

}
