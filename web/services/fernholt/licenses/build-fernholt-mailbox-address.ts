import { getConfig } from "@/foundation/config/config.instance";

/** Builds the e-mail address at which the help desk receives mail, such as `shop-returns@…`. */
export function buildFernholtMailboxAddress(name: string, suffix?: string): string {
  const local = suffix ? `${name}-${suffix}` : name;
  return `${local}@${getConfig().misc.fernholtMailboxSuffix}`;
}
