import { type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The sign-in and sign-out routes, which render without the frame. */
export const authRoutes: RouteConfigEntry[] = [
  route("auth/callback", "app-shell/auth/auth-callback.route.tsx"),
  route("auth/error", "app-shell/auth/auth-error.route.tsx"),
  route("auth/signout", "app-shell/auth/sign-out.route.tsx"),
  route("auth/app-signin", "app-shell/auth/app-sign-in.route.tsx"),
  route("auth/app-callback", "app-shell/auth/app-callback.route.tsx"),
  route("auth/app-launch", "app-shell/auth/app-launch.route.tsx"),
  route("keep-on-chatting-with-customers", "app-shell/auth/keep-on-chatting.route.tsx"),
];
