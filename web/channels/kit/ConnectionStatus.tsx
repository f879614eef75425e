/*
 * Shows a connection state as a pill. The keys of `LABELS` are also the accepted values of
 * `status`, so a new state starts with an entry there.
 */
import { Pill, type PillKind } from "@/design-system/pill/Pill";

const LABELS = {
  connected: { kind: "success", value: "Connected" },
  "not-connected": { kind: "warning", value: "Not connected" },
  disconnected: { kind: "error", value: "Disconnected" },
} satisfies Record<string, { kind: PillKind; value: string }>;

export function ConnectionStatus({ status, infoTooltip }: { status: keyof typeof LABELS; infoTooltip?: string }) {
  return <Pill {...LABELS[status]} infoTooltip={infoTooltip} />;
}
