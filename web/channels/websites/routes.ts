import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

const FOLDER = "channels/websites";

const STEPS = {
  "add/select-method": "flow/select-method",
  "install-code": "code/install-code",
  "install-code/success": "flow/success",
  "check-status": "flow/check-status",
  "install-gtm": "gtm/install-gtm",
  "install-gtm/publish-tag": "gtm/publish-tag",
  "install-shopify": "platforms/install-shopify",
  "install-wordpress": "platforms/install-wordpress",
  "install-squarespace": "platforms/install-squarespace",
  "install-webflow": "platforms/install-webflow",
};

/** The installation flow. `host` names the place where it is mounted, since each place needs ids of its own. */
export function createWebsiteFlowRoutes(host: string, moreSteps: Record<string, string> = {}): RouteConfigEntry[] {
  const toRoute = ([path, file]: [string, string]) =>
    route(path, `${FOLDER}/${file}.route.tsx`, { id: `${host}/${path}` });
  const steps = Object.entries({ ...STEPS, ...moreSteps }).map(toRoute);
  return [
    toRoute(["add", "flow/add-website"]),
    layout(`${FOLDER}/flow/website-steps.route.tsx`, { id: `${host}/steps` }, steps),
  ];
}

export const websitesRoutes: RouteConfigEntry[] = [
  route("websites", `${FOLDER}/websites-layout.route.tsx`, [
    index(`${FOLDER}/list/websites.route.tsx`),
    ...createWebsiteFlowRoutes("websites", { "get-code": "code/get-code" }),
  ]),
];
