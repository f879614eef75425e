import { authService } from "@/services/auth/auth.instance";

/** Gives the route of a hosted application the token that its frame starts with. */
export async function clientLoader() {
  return { token: await authService().getAccessToken() };
}
