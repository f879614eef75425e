import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import {
  getManualRoutingGroupIds,
  manualRoutingPropertiesRequest,
} from "../../configuration/properties/manual-routing";
import { groupsPropertiesQuery } from "../../configuration/properties/properties.list-groups";
import { licensePropertiesQuery } from "../../configuration/properties/properties.list-license";
import { PropertyNamespace } from "../../configuration/properties/properties.types";
import { lacksPermission, Permission } from "../../permissions/permissions";
import { usePermission } from "../../permissions/use-permission";

export interface ManualRoutingInfo {
  /** How many of the teams leave their chats to be picked up by hand. */
  status: "none" | "partial" | "all";
  /** Those teams, in ascending order. */
  manualRoutingGroupIds: number[];
}

const NONE: ManualRoutingInfo = { status: "none", manualRoutingGroupIds: [] };
const LICENSE_REQUEST = { namespace: PropertyNamespace.Chats };

/**
 * An AI agent gets no chats from teams with manual routing. The info is empty until it has loaded, and for somebody
 * without chats.
 */
export function useManualRoutingInfo(groupIds: number[]): ManualRoutingInfo {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const { data: groups } = groupsPropertiesQuery.useQuery(manualRoutingPropertiesRequest(groupIds), {
    enabled: hasChats && groupIds.length > 0,
    placeholderData: keepPreviousData,
  });
  const { data: license } = licensePropertiesQuery.useQuery(LICENSE_REQUEST, { enabled: hasChats });
  return useMemo(() => {
    if (groupIds.length === 0 || !groups || !license) return NONE;
    const manualRoutingGroupIds = getManualRoutingGroupIds(groupIds, groups, license);
    if (manualRoutingGroupIds.length === 0) return NONE;
    return { status: manualRoutingGroupIds.length === groupIds.length ? "all" : "partial", manualRoutingGroupIds };
  }, [groupIds, groups, license]);
}

/** Loads what `useManualRoutingInfo` reads. */
export async function prefetchManualRoutingInfo(groupIds: number[]): Promise<void> {
  if (lacksPermission(Permission.MessagingModuleAccess)) return;
  await Promise.all([
    groupIds.length > 0 && groupsPropertiesQuery.prefetch(manualRoutingPropertiesRequest(groupIds)),
    licensePropertiesQuery.prefetch(LICENSE_REQUEST),
  ]);
}
