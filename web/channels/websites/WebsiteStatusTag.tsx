import type { ReactNode } from "react";
import { Pill, type PillKind } from "@/design-system/pill/Pill";
import type { WebsiteStatus } from "@/services/websites/websites.types";

const LOOKS: Record<WebsiteStatus, { value: string; kind: PillKind }> = {
  connected: { value: "Connected", kind: "success" },
  not_connected: { value: "Not connected", kind: "default" },
  disconnected: { value: "Disconnected", kind: "error" },
};

export function WebsiteStatusTag({ status, info }: { status: WebsiteStatus; info?: ReactNode }) {
  return <Pill {...LOOKS[status]} infoTooltip={info} infoTooltipProps={{ placement: "top", portal: true }} />;
}
