/*
 * Answers any GET under `/outside/workflows` with the same page and script; the script itself
 * reads the path and picks the screen.
 */
import { createPublicApi } from "../../../core/endpoint";
import { describeError } from "../../../core/service";
import { renderHostedApp } from "../../../pages/render-hosted-app";
import script from "./creator.js?raw";

export const endpoints = [
  createPublicApi({ basePath: "/outside/workflows", describeError, isUnobserved: true }).get(["/", "/*"], {
    handle: ({ c }) => c.html(renderHostedApp({ application: "workflows", title: "Skill", script })),
  }),
];
