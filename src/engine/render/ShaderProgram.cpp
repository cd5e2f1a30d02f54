#include "engine/render/ShaderProgram.h"

#include "engine/core/Log.h"
#include "engine/render/Gpu.h"
#include "engine/render/GpuBufferObject.h"
#include "engine/render/GpuTextures.h"

#include <glm/gtc/type_ptr.hpp>

#include <algorithm>
#include <optional>

namespace engine {

struct ShaderProgram::SharedProgram {
    std::string compute, vertex, fragment;
    GpuObject program;
    std::optional<GpuTextures> textures;
    bool failed = false;
};

static const std::string sourceHeader = "#version 310 es\nprecision highp float;\nprecision highp int;\n";

void ShaderValues::Set(std::string_view name, ShaderValue value) {
    auto known = std::ranges::find(values, name, [](auto& each) -> std::string_view { return each.first; });
    if (known == values.end())
        values.emplace_back(name, std::move(value));
    else
        known->second = std::move(value);
}

const ShaderValue* ShaderValues::Find(std::string_view name) const {
    for (auto& [known, value] : values)
        if (known == name)
            return &value;
    return nullptr;
}

ShaderValues& ShaderValues::Global() {
    static ShaderValues global;
    return global;
}

ShaderProgram ShaderProgram::MakeComputeProgram(std::string source) {
    auto program = std::make_shared<SharedProgram>();
    program->compute = std::move(source);
    return ShaderProgram(program);
}

ShaderProgram ShaderProgram::MakeDrawProgram(std::string vertex, std::string fragment) {
    auto program = std::make_shared<SharedProgram>();
    program->vertex = std::move(vertex);
    program->fragment = std::move(fragment);
    return ShaderProgram(program);
}

bool ShaderProgram::EnsureCompiled() const {
    if (!Gpu::IsReady() || sharedProgram->failed)
        return false;
    if (sharedProgram->program.IsAlive())
        return true;
    sharedProgram->failed = !RunGuarded("Graphics", [&] {
        GLuint id = sharedProgram->compute.empty()
                        ? Gpu::Compile(sourceHeader + sharedProgram->vertex, sourceHeader + sharedProgram->fragment)
                        : Gpu::CompileCompute(sourceHeader + sharedProgram->compute);
        sharedProgram->program = GpuObject(GpuObjectKind::Program, id);
        sharedProgram->textures.emplace();
    });
    return !sharedProgram->failed;
}

glm::ivec3 ShaderProgram::WorkGroupSize() const {
    glm::ivec3 size(1);
    if (EnsureCompiled() && !sharedProgram->compute.empty())
        glGetProgramiv(sharedProgram->program, GL_COMPUTE_WORK_GROUP_SIZE, &size.x);
    return size;
}

void ShaderProgram::Run(int groupsX, int groupsY, int groupsZ) const {
    if (!EnsureCompiled())
        return;
    Use();
    glDispatchCompute(GLuint(groupsX), GLuint(groupsY), GLuint(groupsZ));
    glMemoryBarrier(GL_ALL_BARRIER_BITS);
}

unsigned ShaderProgram::Use() const {
    glUseProgram(sharedProgram->program);
    int textures = 0;
    Apply(ShaderValues::Global(), textures);
    Apply(values, textures);
    return sharedProgram->program;
}

void ShaderProgram::Apply(const ShaderValues& source, int& textures) const {
    for (auto& [name, value] : source.All()) {
        if (auto* buffer = std::get_if<std::shared_ptr<GpuBuffer>>(&value)) {
            if (*buffer)
                BindBuffer(name, **buffer);
            continue;
        }
        GLint location = glGetUniformLocation(sharedProgram->program, name.c_str());
        if (location < 0)
            continue;
        if (auto* number = std::get_if<int>(&value))
            glUniform1i(location, *number);
        else if (auto* real = std::get_if<float>(&value))
            glUniform1f(location, *real);
        else if (auto* vector = std::get_if<glm::vec4>(&value))
            glUniform4fv(location, 1, glm::value_ptr(*vector));
        else if (auto* matrix = std::get_if<glm::mat4>(&value))
            glUniformMatrix4fv(location, 1, GL_FALSE, glm::value_ptr(*matrix));
        else if (auto* list = std::get_if<std::vector<glm::vec4>>(&value))
            glUniform4fv(location, GLsizei(list->size()), reinterpret_cast<const float*>(list->data()));
        else if (auto* texture = std::get_if<std::shared_ptr<Texture>>(&value)) {
            sharedProgram->textures->Bind(textures, texture->get());
            glUniform1i(location, textures++);
        }
    }
}

void ShaderProgram::BindBuffer(const std::string& name, const GpuBuffer& buffer) const {
    if (!buffer.gpuData)
        return;
    GLuint program = sharedProgram->program;
    GLint binding = 0;
    GLsizei count = 0;
    GLenum wanted = GL_BUFFER_BINDING;
    GLuint block = glGetProgramResourceIndex(program, GL_SHADER_STORAGE_BLOCK, name.c_str());
    if (block != GL_INVALID_INDEX) {
        glGetProgramResourceiv(program, GL_SHADER_STORAGE_BLOCK, block, 1, &wanted, 1, &count, &binding);
        glBindBufferBase(GL_SHADER_STORAGE_BUFFER, GLuint(binding), buffer.gpuData->buffer);
        return;
    }
    GLuint counter = glGetProgramResourceIndex(program, GL_UNIFORM, name.c_str());
    if (counter == GL_INVALID_INDEX)
        return;
    GLint list = -1;
    GLenum listOf = GL_ATOMIC_COUNTER_BUFFER_INDEX;
    glGetProgramResourceiv(program, GL_UNIFORM, counter, 1, &listOf, 1, &count, &list);
    if (list < 0)
        return;
    glGetProgramResourceiv(program, GL_ATOMIC_COUNTER_BUFFER, GLuint(list), 1, &wanted, 1, &count, &binding);
    glBindBufferBase(GL_ATOMIC_COUNTER_BUFFER, GLuint(binding), buffer.gpuData->buffer);
}

} // namespace engine
