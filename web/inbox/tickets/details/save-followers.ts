/*
 * Sends a change of a ticket's followers to the API and then reports it to analytics, naming the
 * action after which of the two lists is present.
 */
import { track } from "@/services/analytics/analytics.instance";
import { type FollowerChanges, updateTicketFollowers } from "@/services/fernholt/tickets/tickets.update";

function getAction({ addFollowers, removeFollowers }: FollowerChanges): string {
  // Presence counts, not length: an empty array is truthy and would be reported as an addition.
  if (!addFollowers) return "followers_removed";
  return removeFollowers ? "followers_added_removed" : "followers_added";
}

/** A list of `changes` must be absent when it is empty. */
export async function saveFollowers(ticketID: string, changes: FollowerChanges, placement: "list" | "button") {
  // A rejected update throws here, so a failed save isn't tracked.
  await updateTicketFollowers(ticketID, changes);
  track().followersListEdited({ followers_action: getAction(changes), placement });
}
