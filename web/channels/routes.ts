import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";
import { messagingRoutes } from "./kit/routes";
import { chatRoutingRoutes } from "./routing/routes";
import { smsRoutes } from "./sms/routes";
import { websitesRoutes } from "./websites/routes";

/** The channel pages, below `/settings`. File paths are relative to `web/`. */
export const channelsRoutes: RouteConfigEntry[] = [
  route("channels", "channels/overview/channels.route.tsx"),
  ...websitesRoutes,
  route("chat-page", "channels/chat-page/chat-page.route.tsx"),
  route("facebook-messenger", "channels/frame/messenger-redirect.route.ts"),
  route("*", "channels/frame/channel-app.route.tsx"),
  ...chatRoutingRoutes,
  ...smsRoutes,
  ...messagingRoutes,
  route("email", "channels/email/email-settings.route.tsx", [
    index("channels/email/email-index.route.tsx"),
    route("forwarding-addresses", "channels/email/forwarding/forwarding.route.ts"),
    route("reply-addresses", "channels/email/replying/reply-addresses.route.ts"),
    route("domains", "channels/email/domains/domains.route.ts"),
  ]),
];
