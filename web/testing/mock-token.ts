import { beforeEach } from "vitest";
import { tokenStorage } from "@/services/auth/token-storage.instance";

/** Stores a valid access token, "eu:token", before each test of the file: for tests that mock the services. */
export function mockToken(): void {
  beforeEach(() => tokenStorage().saveTokens({ access: "eu:token", refresh: "refresh", expiresIn: 28_800 }));
}
