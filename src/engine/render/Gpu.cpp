#include "engine/render/Gpu.h"

#include <stdexcept>

namespace engine {

namespace {

unsigned currentContextVersion = 0;
bool isReady = false;

GLuint CompileStage(GLenum stage, const std::string& source) {
    GLuint shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

GLuint Link(std::initializer_list<GLuint> stages) {
    GLuint program = glCreateProgram();
    std::string complaint;
    for (GLuint stage : stages) {
        GLint good = 0;
        glGetShaderiv(stage, GL_COMPILE_STATUS, &good);
        char text[2000] = "";
        if (!good)
            glGetShaderInfoLog(stage, sizeof text, nullptr, text);
        complaint += text;
        glAttachShader(program, stage);
        glDeleteShader(stage);
    }
    GLint good = 0;
    if (complaint.empty()) {
        glLinkProgram(program);
        glGetProgramiv(program, GL_LINK_STATUS, &good);
        char text[2000] = "";
        if (!good)
            glGetProgramInfoLog(program, sizeof text, nullptr, text);
        complaint += text;
    }
    if (good)
        return program;
    glDeleteProgram(program);
    throw std::runtime_error("can't compile a shader program: " + complaint);
}

} // namespace

bool Gpu::IsReady() {
    return isReady;
}

unsigned Gpu::ContextVersion() {
    return currentContextVersion;
}

void Gpu::SetReady(bool ready) {
    isReady = ready;
    if (ready)
        ++currentContextVersion;
}

std::string Gpu::Name() {
    const GLubyte* name = isReady ? glGetString(GL_RENDERER) : nullptr;
    return name ? reinterpret_cast<const char*>(name) : "";
}

GLuint Gpu::Compile(const std::string& vertex, const std::string& fragment) {
    return Link({CompileStage(GL_VERTEX_SHADER, vertex), CompileStage(GL_FRAGMENT_SHADER, fragment)});
}

GLuint Gpu::CompileCompute(const std::string& source) {
    return Link({CompileStage(GL_COMPUTE_SHADER, source)});
}

GpuObject::GpuObject(GpuObjectKind kind) : kind(kind), contextVersion(Gpu::ContextVersion()) {
    switch (kind) {
    case GpuObjectKind::Buffer:
        glGenBuffers(1, &id);
        break;
    case GpuObjectKind::Texture:
        glGenTextures(1, &id);
        break;
    case GpuObjectKind::Framebuffer:
        glGenFramebuffers(1, &id);
        break;
    case GpuObjectKind::Renderbuffer:
        glGenRenderbuffers(1, &id);
        break;
    case GpuObjectKind::VertexArray:
        glGenVertexArrays(1, &id);
        break;
    case GpuObjectKind::Sampler:
        glGenSamplers(1, &id);
        break;
    case GpuObjectKind::Program:
        break;
    }
}

GpuObject::~GpuObject() {
    if (!IsAlive())
        return;
    switch (kind) {
    case GpuObjectKind::Buffer:
        glDeleteBuffers(1, &id);
        break;
    case GpuObjectKind::Texture:
        glDeleteTextures(1, &id);
        break;
    case GpuObjectKind::Framebuffer:
        glDeleteFramebuffers(1, &id);
        break;
    case GpuObjectKind::Renderbuffer:
        glDeleteRenderbuffers(1, &id);
        break;
    case GpuObjectKind::VertexArray:
        glDeleteVertexArrays(1, &id);
        break;
    case GpuObjectKind::Sampler:
        glDeleteSamplers(1, &id);
        break;
    case GpuObjectKind::Program:
        glDeleteProgram(id);
        break;
    }
}

} // namespace engine
