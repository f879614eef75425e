/*
 * Keeps the website demos of a workspace. A post adds a queued demo and settles at once how it
 * will end, but the outcome is written into that object only after a delay. Clients see the change
 * by reading the list or the status by slug.
 */
import { z } from "zod";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import type { WebsiteDemoMock } from "@/services/websites/demo/mocks.types";
import { toWebsiteHostname } from "@/services/websites/ensure-website-has-https";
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
      const hostname = toWebsiteHostname(body.url);
      const demo: WebsiteDemoMock = {
        slug: newId().toLowerCase(),
        status: "queued",
        createdAt: new Date().toISOString(),
      };
      // The host name alone decides: blocked.acme.example will fail, acme.example will succeed.
      // The demo's address is resolved against the request's URL, so it stays on the same origin.
      const result = hostname.startsWith("blocked.")
        ? { status: "failed", error: "The website could not be copied" }
        : { status: "succeeded", mockUrl: new URL(`/customer/demo/${hostname}`, c.req.url).href };
      workspace.websiteDemos.push(demo);
      // Changes the object that is already in the list. A new object here would leave both reads
      // at queued.
      later(backend, PREPARATION_TIME, () => Object.assign(demo, result));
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
