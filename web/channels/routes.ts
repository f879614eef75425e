import type { RouteObject } from "react-router";
import { index, route } from "@/routing/route-table";
import { messagingRoutes } from "./kit/routes";
import { chatRoutingRoutes } from "./routing/routes";
import { smsRoutes } from "./sms/routes";
import { websitesRoutes } from "./websites/routes";

/** Shown in the inbox in place of a channel's chats until it is connected. */
export const channelSetUpRoute = route("channel-promo/:channel", () => import("./set-up/set-up.route"));

/** The channel pages, below `/settings`. */
export const channelsRoutes: RouteObject[] = [
  route("channels", () => import("./overview/channels.route")),
  ...websitesRoutes,
  route("chat-page", () => import("./chat-page/chat-page.route")),
  route("facebook-messenger", () => import("./frame/messenger-redirect.route")),
  route("*", () => import("./frame/channel-app.route")),
  ...chatRoutingRoutes,
  ...smsRoutes,
  ...messagingRoutes,
  route("email", () => import("./email/email-settings.route"), [
    index(() => import("./email/email-index.route")),
    route("forwarding-addresses", () => import("./email/forwarding/forwarding.route")),
    route("reply-addresses", () => import("./email/replying/reply-addresses.route")),
    route("domains", () => import("./email/domains/domains.route")),
  ]),
];
