import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { TableColumnsCustomizer } from "@/design-system/table/TableColumnsCustomizer";
import { Columns } from "@/icons/lib/Columns";
import { Refresh } from "@/icons/lib/Refresh";
import type { TrafficColumnsSettings } from "./use-traffic-columns-settings";

const LOAD_FAILED = "Couldn't load your columns. Try again";

/**
 * `status`, `retry` and `customizerColumns` are taken out here; the rest of the settings go to the
 * customizer unchanged.
 */
export function TrafficColumnsCustomizer({ status, retry, customizerColumns, ...settings }: TrafficColumnsSettings) {
  // Only mirrors the customizer's open state, so that the button can announce it through
  // aria-expanded.
  const [isOpen, setIsOpen] = useState(false);
  if (status === "loading") return <SkeletonText width={96} height={20} />;
  // An icon alone has no text, so the message serves as both label and tooltip.
  if (status === "error") {
    return (
      <Button
        kind="plain"
        size="sm"
        icon={Refresh}
        aria-label={LOAD_FAILED}
        tooltipContent={LOAD_FAILED}
        onClick={retry}
      />
    );
  }
  return (
    <TableColumnsCustomizer
      {...settings}
      columns={customizerColumns}
      placement="bottom-end"
      onOpenChange={setIsOpen}
      triggerRenderer={
        <Button kind="plain" size="sm" icon={Columns} aria-expanded={isOpen}>
          Columns
        </Button>
      }
    />
  );
}
