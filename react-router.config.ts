import { join } from "node:path";
import type { Config } from "@react-router/dev/config";
import { preloadFirstRoutes } from "./scripts/first-screen-chunk.mjs";

export default {
  appDirectory: "web",
  basename: "/app/",
  buildDirectory: process.env.BUILD_DIR ?? "build",
  ssr: false,
  buildEnd: ({ reactRouterConfig }) => preloadFirstRoutes(join(reactRouterConfig.buildDirectory, "client")),
  future: {
    v8_middleware: true,
    v8_passThroughRequests: true,
    v8_splitRouteModules: true,
    v8_trailingSlashAwareDataRequests: true,
    v8_viteEnvironmentApi: true,
  },
} satisfies Config;
