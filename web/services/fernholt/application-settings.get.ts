import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createFernholtClient } from "./create-fernholt-client";
import { FERNHOLT_API } from "./fernholt-api.constants";
import type { ApplicationSettings } from "./help-desk.types";

const applicationSettingsClient = singleton(() => {
  const client = createFernholtClient("applicationSettings");
  return { get: () => client.get<ApplicationSettings>("") };
});

/** What holds for everybody who uses the help desk. */
export const applicationSettingsQuery = createEntityQuery<ApplicationSettings, void>({
  getKey: () => [FERNHOLT_API, "applicationSettings"],
  fetch: () => unwrap(applicationSettingsClient().get()),
});
