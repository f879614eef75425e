/*
 * Shows the spam list with the texts and records of trusted senders.
 */
import { SpamList } from "./SpamList";

export default function TrustedAddressesTab() {
  return <SpamList viewType="trusted" />;
}
