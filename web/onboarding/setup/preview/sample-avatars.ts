import { getConfig } from "@/foundation/config/config.instance";
import { joinUrl } from "@/foundation/http/join-url";

/** The face of a sample customer, from 1 to 12. */
export const getSampleAvatar = (number: number): string =>
  joinUrl(`avatars/avatar-${String(number).padStart(2, "0")}.svg`, getConfig().cdn.ruxoPath);
