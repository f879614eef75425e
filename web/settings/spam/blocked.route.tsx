/*
 * Shows the spam list with the texts and records of blocked senders.
 */
import { SpamList } from "./SpamList";

export default function BlockedAddressesTab() {
  return <SpamList viewType="blocked" />;
}
