/*
 * Installs what is missing, builds, then runs the freshly built sandbox server in this same
 * process.
 */
import { join, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { build } from "./build.mjs";
import { root, setUp } from "./setup.mjs";

setUp();
console.log("Building…");
build();
await import(pathToFileURL(join(resolve(root, process.env.BUILD_DIR ?? "build"), "sandbox", "server.js")).href);
