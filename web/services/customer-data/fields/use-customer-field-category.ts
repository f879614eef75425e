import { partition } from "es-toolkit";
import { useMemo } from "react";
import { usePendingQualificationFieldsStore } from "@/stores/customer-fields";
import type { CustomerPropertyDefinition } from "../customer-properties.types";
import { customerPropertyDefinitionsQuery } from "../list-customer-property-definitions";
import { type SegmentDefinition, SegmentType } from "../segments.types";
import { isInternalAccountProperty } from "./account-properties";
import { isSupportedFieldType } from "./customer-property-type-registry";
import { useQualificationQueries } from "./use-property-qualification";

export const CustomerFieldCategory = { Qualification: "qualification", CustomerContext: "customer-context" } as const;
export type CustomerFieldCategory = (typeof CustomerFieldCategory)[keyof typeof CustomerFieldCategory];

export type CustomerFieldCategoryStatus = "loading" | "error" | "qualification" | "context" | undefined;

/** Whether a definition belongs in the lists of customer fields. */
export const isListedField = (definition: CustomerPropertyDefinition): boolean =>
  !isInternalAccountProperty(definition) && isSupportedFieldType(definition);

/** The listed fields, by name. Undefined until they have loaded. */
export function useListedFields(): CustomerPropertyDefinition[] | undefined {
  const { data } = customerPropertyDefinitionsQuery.useQuery();
  return useMemo(() => data?.filter(isListedField), [data]);
}

const getReferencedIds = (segments: SegmentDefinition[]) =>
  new Set(segments.flatMap((segment) => segment.referenced_customer_properties_definitions_ids ?? []));

/** Not `isPending`, which a retry after a failure turns on again. */
const hasEnded = (query: { isPending: boolean; errorUpdateCount: number }) =>
  !query.isPending || query.errorUpdateCount > 0;

interface CategorizedFields {
  status: "resolving" | "unavailable" | "ready";
  isFlagOn: boolean;
  /** Every field, while the categories are switched off. */
  qualification: CustomerPropertyDefinition[];
  context: CustomerPropertyDefinition[];
}

/** The customer fields by category, each in the order of their names. */
export function useCategorizedFields(): CategorizedFields {
  const { flag, isFlagOn, segments: segmentsQuery } = useQualificationQueries();
  const fieldsQuery = customerPropertyDefinitionsQuery.useQuery();
  const isReady = hasEnded(flag) && hasEnded(fieldsQuery) && (!isFlagOn || hasEnded(segmentsQuery));
  const segments = segmentsQuery.data;
  const fields = fieldsQuery.data;
  const pending = usePendingQualificationFieldsStore((store) => store.entries);
  return useMemo(() => {
    if (!isReady || !fields || (isFlagOn && !segments?.length)) {
      return { status: isReady ? "unavailable" : "resolving", isFlagOn, qualification: [], context: [] };
    }
    const referenced = getReferencedIds(segments ?? []);
    const [qualification, context] = partition(
      fields.filter(isListedField),
      ({ id, name }) =>
        !isFlagOn ||
        referenced.has(id) ||
        pending.some((entry) => (entry.definitionId ? entry.definitionId === id : entry.name === name)),
    );
    return { status: "ready", isFlagOn, qualification, context };
  }, [isReady, isFlagOn, fields, segments, pending]);
}

/** False while the flag, the fields or the segments have neither loaded nor failed. */
export const useCustomerFieldCategoriesReady = (): boolean => useCategorizedFields().status !== "resolving";

/** Returns a function that tells whether a field counts as a qualification field. */
export function useCustomerFieldCategory(): (definition: { id: string }) => "lead_qualification" | "other" {
  const { qualification } = useCategorizedFields();
  return (definition) => (qualification.some(({ id }) => id === definition.id) ? "lead_qualification" : "other");
}

/**
 * With `excludeQualifiedLead`, the status `qualification` means that another segment uses the field. With `mustBeFresh`,
 * segments that were read earlier don't count.
 */
export function useCustomerFieldCategoryStatus({ excludeQualifiedLead = false, mustBeFresh = false } = {}) {
  const { flag, isFlagOn, segments } = useQualificationQueries(mustBeFresh ? { staleTime: 0 } : undefined);
  return ({ id }: { id: string }): CustomerFieldCategoryStatus => {
    if (flag.data === undefined) return flag.isError ? "error" : "loading";
    if (!isFlagOn) return undefined;
    if (segments.isError && (mustBeFresh || !segments.data)) return "error";
    if (!segments.data || (mustBeFresh && !segments.isFetchedAfterMount)) return "loading";
    if (segments.data.length === 0) return undefined;
    const counted = segments.data.filter(
      ({ segment_type }) => !excludeQualifiedLead || segment_type !== SegmentType.QualifiedLead,
    );
    return getReferencedIds(counted).has(id) ? "qualification" : "context";
  };
}
