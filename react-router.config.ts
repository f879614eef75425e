/*
 * Builds a client-only application served under /app/, then runs scripts over the finished build
 * folder.
 */
import { join } from "node:path";
import type { Config } from "@react-router/dev/config";
import { compactManifestFile } from "./scripts/compact-manifest.mjs";
import { preloadFirstRoutes } from "./scripts/first-screen-chunk.mjs";
import { checkSizeLimits } from "./scripts/size-limits.mjs";
import { writeSecurityHeaders } from "./scripts/write-security-headers.ts";

export default {
  appDirectory: "web",
  basename: "/app/",
  buildDirectory: process.env.BUILD_DIR ?? "build",
  ssr: false,
  async buildEnd({ reactRouterConfig }) {
    // Taking the folder from the resolved configuration makes the scripts follow BUILD_DIR too.
    const clientFolder = join(reactRouterConfig.buildDirectory, "client");
    compactManifestFile(clientFolder);
    preloadFirstRoutes(clientFolder);
    // The check comes after the two steps above, so it sees the folder as they leave it.
    checkSizeLimits(clientFolder);
    await writeSecurityHeaders(reactRouterConfig.buildDirectory);
  },
  future: {
    // Without it, the development server finds packages while it serves the first pages, and reloads them each time.
    unstable_optimizeDeps: true,
    v8_middleware: true,
    v8_passThroughRequests: true,
    v8_splitRouteModules: true,
    v8_trailingSlashAwareDataRequests: true,
    v8_viteEnvironmentApi: true,
  },
} satisfies Config;
