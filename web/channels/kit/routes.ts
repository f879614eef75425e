import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";

/** The pages of the channels that are connected through a provider, below `/settings`. */
export const messagingRoutes: RouteObject[] = [
  route("whatsapp", () => import("../whatsapp/whatsapp.route"), [
    route("*", () => import("../whatsapp/whatsapp-redirect.route")),
  ]),
  route("messenger", () => import("../messenger/messenger.route")),
  route("instagram", () => import("../instagram/instagram.route")),
  route("telegram", () => import("../telegram/telegram.route"), [
    index(() => import("../telegram/bots.route")),
    route("connect", () => import("../telegram/connect.route")),
  ]),
  route("twilio", () => import("../twilio/twilio.route")),
  route("twilio/*", () => import("../twilio/rest.route")),
];
