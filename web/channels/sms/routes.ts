import type { RouteObject } from "react-router";
import { route } from "@/routing/route-table";

/** Below `/settings`. */
export const smsRoutes: RouteObject[] = [
  route("sms", () => import("./sms.route"), [
    route(":phoneNumberId?", () => import("./numbers/numbers.route")),
    route("new-number", () => import("./new-number/new-number.route")),
    route(":phoneNumberId/keyword", () => import("./keywords/keywords.route")),
    route("brand/registration", () => import("./registration/brand/brand-registration.route")),
    route("campaign/registration", () => import("./registration/program/program-registration.route")),
  ]),
];
