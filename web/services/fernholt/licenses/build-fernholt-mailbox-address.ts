import { getConfig } from "@/foundation/config/config.instance";

/** The address under which the help desk takes e-mails in, such as `shop-returns@…`. */
export function buildFernholtMailboxAddress(name: string, suffix?: string): string {
  const local = suffix ? `${name}-${suffix}` : name;
  return `${local}@${getConfig().misc.fernholtMailboxSuffix}`;
}
