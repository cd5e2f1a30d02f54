#pragma once

#include <vector>

namespace backend {

using Statements = std::vector<const char*>;

/// The SQL statements that create the tables of the database. Each step migrates the database to the next version.
///
/// To change the schema, add a step. Never change an existing one: Database::Check() searches the schema of a database
/// for the exact text of each CREATE statement, and reports damage if one is missing.
extern const std::vector<Statements> schemaSteps;

} // namespace backend
