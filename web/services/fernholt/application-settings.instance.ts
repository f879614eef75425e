/*
 * Creates, once, the client that reads the help-desk settings; it offers no way to change them.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient } from "./create-fernholt-client";
import type { ApplicationSettings } from "./help-desk.types";

export const applicationSettingsClient = singleton(() => {
  const client = createFernholtClient("applicationSettings");
  return { get: () => client.get<ApplicationSettings>("") };
});
