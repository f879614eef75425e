import { type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The ways in and out. They stand alone, without the frame. */
export const authRoutes: RouteConfigEntry[] = [
  route("auth/callback", "app-shell/auth/auth-callback.tsx"),
  route("auth/error", "app-shell/auth/auth-error.tsx"),
  route("auth/signout", "app-shell/auth/sign-out.ts"),
  route("auth/app-signin", "app-shell/auth/app-sign-in.tsx"),
  route("auth/app-callback", "app-shell/auth/app-callback.tsx"),
  route("auth/app-launch", "app-shell/auth/app-launch.tsx"),
  route("keep-on-chatting-with-customers", "app-shell/auth/keep-on-chatting.tsx"),
];
