/*
 * Defines the routes of the websites section, with each page loaded on demand. The installation
 * steps share one layout, while adding a website stands outside it. The flow is built by a
 * function, so a caller can place it under its own parent and add steps that get the same layout.
 */
import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";

/** The installation flow. */
export const createWebsiteFlowRoutes = (moreSteps: RouteObject[] = []): RouteObject[] => [
  route("add", () => import("./flow/add-website.route")),
  layout(
    () => import("./flow/website-steps.route"),
    [
      route("add/select-method", () => import("./flow/select-method.route")),
      route("install-code", () => import("./code/install-code.route")),
      route("install-code/success", () => import("./flow/success.route")),
      route("check-status", () => import("./flow/check-status.route")),
      route("install-gtm", () => import("./gtm/install-gtm.route")),
      route("install-gtm/publish-tag", () => import("./gtm/publish-tag.route")),
      route("install-shopify", () => import("./platforms/install-shopify.route")),
      route("install-wordpress", () => import("./platforms/install-wordpress.route")),
      route("install-squarespace", () => import("./platforms/install-squarespace.route")),
      route("install-webflow", () => import("./platforms/install-webflow.route")),
      ...moreSteps,
    ],
  ),
];

/**
 * The flow's paths are relative and end up below "websites" here. The page for getting the code is
 * passed in as an extra step, so it isn't part of the flow by default.
 */
export const websitesRoutes: RouteObject[] = [
  route("websites", () => import("./websites-layout.route"), [
    index(() => import("./list/websites.route")),
    ...createWebsiteFlowRoutes([route("get-code", () => import("./code/get-code.route"))]),
  ]),
];
