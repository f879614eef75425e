import { noop } from "@/foundation/async/noop";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { groupsQuery } from "@/services/configuration/groups/groups.list";

/** Refetches the campaigns, which no push keeps current, and waits for the teams. Screens show their own failures. */
export async function campaignsDataLoader(): Promise<null> {
  greetingsQuery.fetch().catch(noop);
  await groupsQuery.prefetch();
  return null;
}
