import { z } from "zod";
import type { WebsiteDemoMock } from "@/services/websites/demo/mocks.types";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
import { WEBSITE_PATTERN } from "@/services/websites/website-patterns";
import { createApi, wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { later } from "../../core/later";
import { describeError } from "../../core/service";
import { found } from "../../core/service-error";
import { authenticateAccount } from "../../services/authenticate";

const PREPARATION_TIME = 3000;

const demoApi = createApi({ basePath: "/services/website-demo", describeError }, authenticateAccount);

export const endpoints = [
  demoApi.get("/mocks", { response: wire<WebsiteDemoMock[]>(), handle: ({ workspace }) => workspace.websiteDemos }),

  demoApi.post("/mock", {
    body: z.object({ url: z.string().regex(WEBSITE_PATTERN) }),
    response: wire<WebsiteDemoMock>(),
    handle({ backend, workspace, body, c }) {
      const demo: WebsiteDemoMock = { slug: newId().toLowerCase(), status: "pending" };
      const url = new URL(`/outside/site/${toWebsiteHostname(body.url)}/`, c.req.url).href;
      workspace.websiteDemos.push(demo);
      later(backend, PREPARATION_TIME, () => Object.assign(demo, { status: "succeeded", url }));
      return demo;
    },
  }),

  demoApi.get("/mocks/:slug/status", {
    response: wire<WebsiteDemoMock>(),
    handle: ({ workspace, params }) =>
      found(
        workspace.websiteDemos.find(({ slug }) => slug === params.slug),
        "Demo",
      ),
  }),
];
