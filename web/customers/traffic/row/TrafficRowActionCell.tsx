import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import styles from "../../row/cells.module.css";
import { EmptyCell } from "../../row/plain-cells";
import { type RowCommand, useTrafficRowCommands } from "./use-traffic-row-commands";

const toButtonProps = ({ disabled, onClick }: RowCommand) => ({ disabled, onClick: onFirstClick(onClick) });

/** A row's commands as buttons, for a list without row menus. */
export function TrafficRowActionCell({ customerId }: { customerId: string }) {
  const commands = useTrafficRowCommands(customerId, AnalyticsPlacement.TRAFFIC_LIST);
  const isDark = useEffectiveTheme() === "dark";
  const [main, second] = commands;
  if (!main) return <EmptyCell />;
  const isSupervision = commands.some(({ key }) => key === "supervise" || key === "stop-supervising");
  return (
    <div className={styles.cell}>
      <Button
        {...toButtonProps(main)}
        size="sm"
        kind={isSupervision && isDark ? "secondary" : "primary"}
        tooltipContent={main.tooltipContent}
      >
        {main.label}
      </Button>
      {second && (
        <Button
          {...toButtonProps(second)}
          size="sm"
          icon={second.icon}
          aria-label={second.label}
          tooltipContent={second.tooltipContent ?? second.label}
          tooltipProps={{ kind: "invert", placement: "right", portal: true, hoverOnDelay: 600 }}
        />
      )}
    </div>
  );
}
