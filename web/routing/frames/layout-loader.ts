import { authService } from "@/services/auth/auth.instance";

/** Loads the token that a hosted application's frame starts with. */
export async function loader() {
  return { token: await authService().getAccessToken() };
}
