import { type RouteConfigEntry, route } from "@react-router/dev/routes";

const HERE = "channels/sms";

/** Below `/settings`. */
export const smsRoutes: RouteConfigEntry[] = [
  route("sms", `${HERE}/sms.route.tsx`, [
    route(":phoneNumberId?", `${HERE}/numbers/numbers.route.tsx`),
    route("new-number", `${HERE}/new-number/new-number.route.tsx`),
    route(":phoneNumberId/keyword", `${HERE}/keywords/keywords.route.tsx`),
    route("brand/registration", `${HERE}/registration/brand/brand-registration.route.tsx`),
    route("campaign/registration", `${HERE}/registration/program/program-registration.route.tsx`),
  ]),
];
