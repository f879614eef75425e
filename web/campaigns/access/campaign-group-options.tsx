/*
 * Turns group ids into picker options and into action menu rows. Both take their label from one
 * lookup, which falls back to "Unknown Group" when it finds no name.
 */
import type { ReactNode } from "react";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Flex } from "@/design-system/flex/Flex";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { groupQuery } from "@/services/configuration/groups/groups.get";

export const getCampaignGroupName = (id: string): string => groupQuery.read(id)?.name ?? "Unknown Group";

export const campaignGroupOptions = (ids: readonly string[]): PickerOption[] =>
  ids.map((key) => ({ key, name: getCampaignGroupName(key), avatar: { type: "text", shape: "rounded-square" } }));

export function buildCampaignGroupMenu(
  ids: readonly string[],
  header: ReactNode,
  onSelect: (groupId: string) => void,
): ActionMenuOption[] {
  // Sorts a copy, as the caller's array is read-only. The order is that of the ids as strings, so
  // "10" comes before "9", and the names have no influence.
  const rows = [...ids].sort().map((id): ActionMenuOption => {
    const name = getCampaignGroupName(id);
    return {
      key: id,
      element: (
        <Flex gap="var(--spacing-2)">
          <Avatar type="text" text={name} shape="rounded-square" size="2xs" aria-hidden />
          {name}
        </Flex>
      ),
      onClick: () => onSelect(id),
    };
  });
  return header ? [{ key: "group-menu-header", element: header, groupHeader: true }, ...rows] : rows;
}
