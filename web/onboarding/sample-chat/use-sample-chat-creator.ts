/*
 * Two effects take turns here. The first requests a chat when the lookup has finished without an
 * id and none is on record; the second writes the id into the onboarding progress. The creation
 * result itself is not read: the id arrives only through the `sampleChatId` argument.
 */
import { useEffect, useRef } from "react";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { useUpdateOnboardingProgress } from "@/services/onboarding/progress.update";
import { useCreateSampleChat } from "@/services/onboarding/sample-chat.create";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Accounts from before this day have never had an example chat. */
const FIRST_DAY = new Date(2025, 9, 8);

interface SampleChatLookup {
  sampleChatId: string | undefined;
  isLoading: boolean;
}

/** Asks once for the example chat when the set-up is complete, and records which chat it is. */
export function useSampleChatCreator({ sampleChatId, isLoading }: SampleChatLookup): void {
  const { data: progress } = useSuspenseOnboardingProgress();
  const { data: account } = accountQuery.useSuspenseQuery(ME);
  const hasAccess = usePermission(Permission.AccessToZideVazOnly);
  const creation = useCreateSampleChat();
  const recording = useUpdateOnboardingProgress();
  const hasAsked = useRef(false);

  const isRecorded = Boolean(progress.sample_chat?.id);
  // A missing creation time parses to NaN, and NaN >= anything is false, so such an account counts
  // as old.
  const isNewAccount = Date.parse(account.created_at ?? "") >= FIRST_DAY.getTime();
  const isMissing = !isLoading && !sampleChatId && !isRecorded;
  const isDue = isMissing && progress.setup_completed && hasAccess && isNewAccount;
  // The mutation is idle only until its first call, so a failed recording isn't repeated on every
  // render.
  const canRecord = sampleChatId !== undefined && !isRecorded && recording.isIdle;

  useEffect(() => {
    if (!isDue || hasAsked.current) return;
    // Set before the request, so that a rerun of the effect can't create a second chat.
    hasAsked.current = true;
    creation.mutate();
  }, [isDue, creation.mutate]);

  useEffect(() => {
    if (canRecord) recording.mutate({ sample_chat: { id: sampleChatId, closed_by_agent: false } });
  }, [canRecord, sampleChatId, recording.mutate]);
}
