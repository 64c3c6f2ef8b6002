#!/usr/bin/env bash
# Builds everything with warnings as errors, checks the content, runs the tests. Do this before you push.
set -eu
cd "$(dirname "$0")"
dotnet build Sandtable.slnx -c Release --nologo -v q -clp:ErrorsOnly
dotnet src/content/bin/Release/net10.0/content.dll check content
dotnet test -c Release --no-build --nologo
