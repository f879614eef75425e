import { groupBy } from "es-toolkit";
import type { Hono } from "hono";
import type { Backend } from "./backend";
import type { Endpoint } from "./endpoint";
import { createRoutes, observe, type SandboxEnv } from "./service";

/** Sorts after every fixed segment, so that `/mailboxes/nextName` wins over `/mailboxes/:id`. */
const ANY_SEGMENT = "/\uffff";
/** Sorts last, so that `/:host/*` serves what nothing else does. */
const ANY_REST = `${ANY_SEGMENT}\uffff`;

function listRoutes(endpoints: Endpoint[]) {
  const routes = endpoints.flatMap((endpoint) =>
    endpoint.paths.map((path) => ({
      endpoint,
      path,
      key: `${endpoint.method} ${path.replace(/\/:\w+/g, ANY_SEGMENT).replace(/\/\*$/, ANY_REST)}`,
    })),
  );
  for (const [, second] of Object.values(groupBy(routes, ({ key }) => key))) {
    if (second) throw new Error(`${second.endpoint.method} ${second.path} is declared twice`);
  }
  return routes.sort((a, b) => (a.key < b.key ? -1 : 1));
}

/** Adds the endpoints to the app, each under its service. The order of their declarations doesn't matter. */
export function mountEndpoints(app: Hono<SandboxEnv>, backend: Backend, endpoints: Endpoint[]): void {
  for (const service of new Set(endpoints.map((endpoint) => endpoint.service))) {
    const routes = createRoutes(service.describeError, (router) => {
      if (!service.isUnobserved) router.use(observe(backend));
      for (const { endpoint, path } of listRoutes(endpoints.filter((endpoint) => endpoint.service === service))) {
        router.on(endpoint.method, path, (c) => endpoint.respond(backend, c));
      }
    });
    app.route(service.basePath, routes);
  }
}
