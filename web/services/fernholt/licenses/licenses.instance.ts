import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { FernholtLicense } from "../help-desk.types";

export const licensesClient = singleton(() => {
  const client = createFernholtClient("licenses");
  return { get: (id: string) => client.get<FernholtLicense>(pathSegment(id)) };
});
