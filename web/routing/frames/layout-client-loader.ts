import { authService } from "@/services/auth/auth.instance";

/** Loads the token that a hosted application's frame starts with. */
export async function clientLoader() {
  return { token: await authService().getAccessToken() };
}
