import type { RouteObject } from "react-router";
import { route } from "@/routing/route-table";

/** The sign-in and sign-out routes, which render without the frame. */
export const authRoutes: RouteObject[] = [
  route("auth/callback", () => import("./auth-callback.route")),
  route("auth/error", () => import("./auth-error.route")),
  route("auth/signout", () => import("./sign-out.route")),
  route("auth/app-signin", () => import("./app-sign-in.route")),
  route("auth/app-callback", () => import("./app-callback.route")),
  route("auth/app-launch", () => import("./app-launch.route")),
  route("keep-on-chatting-with-customers", () => import("./keep-on-chatting.route")),
];
