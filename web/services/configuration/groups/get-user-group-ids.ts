import { accountQuery } from "../../accounts/accounts.get";
import { ME } from "../../accounts/accounts.instance";
import { readAllGroups } from "./groups.list";

/** The ids of the groups that the signed-in agent belongs to, as far as they are cached. */
export function getUserGroupIds(): string[] {
  const email = accountQuery.read(ME)?.email;
  if (!email) return [];
  return readAllGroups().flatMap((group) => {
    const priorities = group?.agent_priorities;
    // Groups store member ids in lower case, unlike accounts.
    return group && (priorities?.[email] ?? priorities?.[email.toLowerCase()]) ? String(group.id) : [];
  });
}
