import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import {
  getManualRoutingGroupIds,
  manualRoutingPropertiesRequest,
} from "@/services/configuration/properties/manual-routing";
import { groupsPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";

export interface ManualRoutingInfo {
  /** How many of the teams leave their chats to be picked up by hand. */
  status: "none" | "partial" | "all";
  /** Those teams, in ascending order. */
  manualRoutingGroupIds: number[];
}

const NONE: ManualRoutingInfo = { status: "none", manualRoutingGroupIds: [] };
const LICENSE_REQUEST = { namespace: PropertyNamespace.Chats };

/** An AI agent gets no chats from teams with manual routing. The info is empty until it has loaded. */
export function useManualRoutingInfo(groupIds: number[]): ManualRoutingInfo {
  const { data: groups } = groupsPropertiesQuery.useQuery(manualRoutingPropertiesRequest(groupIds), {
    enabled: groupIds.length > 0,
    placeholderData: keepPreviousData,
  });
  const { data: license } = licensePropertiesQuery.useQuery(LICENSE_REQUEST);
  return useMemo(() => {
    if (groupIds.length === 0 || !groups || !license) return NONE;
    const manualRoutingGroupIds = getManualRoutingGroupIds(groupIds, groups, license);
    if (manualRoutingGroupIds.length === 0) return NONE;
    return { status: manualRoutingGroupIds.length === groupIds.length ? "all" : "partial", manualRoutingGroupIds };
  }, [groupIds, groups, license]);
}

/** Loads what `useManualRoutingInfo` reads. */
export const prefetchManualRoutingInfo = (groupIds: number[]): Promise<unknown> =>
  Promise.all([
    groupIds.length > 0 && groupsPropertiesQuery.prefetch(manualRoutingPropertiesRequest(groupIds)),
    licensePropertiesQuery.prefetch(LICENSE_REQUEST),
  ]);
