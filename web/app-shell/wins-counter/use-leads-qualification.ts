import {
  useIsQualificationSettingsEnabled,
  useQualifiedLeadsStatus,
} from "@/services/customer-data/fields/use-property-qualification";

export interface LeadsQualification {
  isEnabled: boolean;
  /** The business hasn't said yet which leads are qualified. */
  isCtaDue: boolean;
}

/** Whether leads are told apart by their quality. Undefined until that is known. */
export function useLeadsQualification(): LeadsQualification | undefined {
  const isEnabled = useIsQualificationSettingsEnabled();
  const { isConfigured, isPending } = useQualifiedLeadsStatus();
  return isPending ? undefined : { isEnabled, isCtaDue: isEnabled && !isConfigured };
}
