#pragma once

#include "backend/Desk.h"
#include "backend/IRecordTree.h"
#include "backend/Session.h"

namespace backend {

/// The record tree of the embedded backend.
class RecordTree : public IRecordTree {
public:
    RecordTree(std::shared_ptr<Desk> desk, std::shared_ptr<Session> session)
        : desk(std::move(desk)), session(std::move(session)) {}

    void Read(const std::string& path, Reply<std::string> reply) override;
    void ReadChildren(const std::string& path, const std::optional<FieldEquals>& filter,
                      Reply<std::vector<Node>> reply) override;
    void Write(const std::string& path, const std::string& json, Done done) override;

private:
    std::shared_ptr<Desk> desk;
    std::shared_ptr<Session> session;
};

} // namespace backend
