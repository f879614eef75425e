/*
 * Lets the owner pick channels and mirrors the choice in the preview beside the form. The picked
 * ids live in local state, and each render derives from them the full channel map, which serves
 * the button's label, the saved answer and analytics alike. A workspace that came from a store or
 * site platform also shows that platform as a fixed card, which counts as chosen without being in
 * the state.
 */
import { useEffect, useState } from "react";
import { Divider } from "@/design-system/divider/Divider";
import { track } from "@/services/analytics/analytics.instance";
import { useSetupStep } from "../../flow/SetupStepProvider";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { useSubmitAnswer } from "../../flow/use-submit-answer";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { preloadAsset } from "../../preview/preload-asset";
import { SetupPreview } from "../../preview/SetupPreview";
import type { ChannelPreviewEntry } from "../../setup-store";
import { ChannelOptionCard } from "./ChannelOptionCard";
import styles from "./ChannelsStep.module.css";
import { getChannelContacts } from "./channel-contacts";
import {
  CHANNEL_OPTIONS,
  getChannelIntent,
  getInitialChannels,
  getIntegrationOption,
  toChannelMap,
} from "./channel-options";

const OWN_ENTRY = { key: "ruxo", label: "Ruxo", iconKey: "ruxo", message: "Hi! 👋 Let's choose your channels." };

/**
 * Returns a list so that `flatMap` can drop an id that has no option. For `sms` it gives one entry
 * labeled "SMS" with Emma Novak's message.
 */
function getPreviewEntry(id: string): ChannelPreviewEntry[] {
  const option = CHANNEL_OPTIONS.find((candidate) => candidate.id === id);
  return option ? [{ key: id, iconKey: id, label: option.label, ...getChannelContacts()[id] }] : [];
}

/** Asks where the business wants to answer its customers. */
export function ChannelsStep() {
  const answers = useSetupAnswers();
  const { isLastStepWith } = useSetupStep();
  const { submitAnswer, isBusy } = useSubmitAnswer();
  /** In the order in which they were selected. */
  const [selected, setSelected] = useState(() => getInitialChannels(answers));
  const integration = getIntegrationOption(answers.productSourceId);
  // With `email` selected in a Shopify workspace, `quintaro` and `email` are true and the other
  // listed channels false.
  const channels = toChannelMap(selected, integration, answers.channels);
  // A connected platform is a channel already, so its owner may go on without selecting another.
  const canContinue = selected.length > 0 || integration !== undefined;

  // Fetches the pictures of all contacts once, on mount, before their channels are selected.
  useEffect(() => {
    for (const { avatarSrc } of Object.values(getChannelContacts())) preloadAsset(avatarSrc);
  }, []);

  // A newly selected id goes to the end, which is also its place in the preview: switching `email`
  // off and on again turns `email, sms` into `sms, email`.
  const toggle = (id: string) =>
    setSelected((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));

  function submit(): void {
    // Read from the map and not from `selected`, so that the platform's widget counts too: `sms`
    // in a Shopify workspace gives `quintaro, sms`, a count of 2 and the intent `chat`.
    const ids = Object.keys(channels).filter((id) => channels[id]);
    void submitAnswer(
      { channels },
      {
        logMessage: "Error saving channels:",
        onSaved: () =>
          track().setupFlowChannelStepCompleted({
            channels_selected: ids,
            channel_intent: getChannelIntent(ids),
            channel_count: ids.length,
          }),
      },
    );
  }

  // `isLastStepWith` gets the unsaved map because the choice itself can add a step, as email does.
  // The list leaves out the option that shares its id with the platform card, or the website
  // widget would appear twice.
  return (
    <>
      <SetupStepLayout
        title="Where do your customers reach you?"
        description="Bring every conversation into one inbox. You can add more channels later."
        onSubmit={submit}
        primaryButton={{
          children: isLastStepWith({ channels }) ? "Finish" : "Next",
          disabled: !canContinue || isBusy,
          loading: isBusy,
        }}
        primaryButtonDisabledTooltip="Select at least one channel to continue"
      >
        <fieldset aria-label="Channels" className={styles.options}>
          {integration && (
            <>
              <div className={styles["whole-row"]}>
                <ChannelOptionCard option={integration} isSelected isReadOnly />
              </div>
              <Divider text="Other channels" className={styles["whole-row"]} />
            </>
          )}
          {CHANNEL_OPTIONS.filter(({ id }) => id !== integration?.id).map((option) => (
            <ChannelOptionCard
              key={option.id}
              option={option}
              isSelected={selected.includes(option.id)}
              isDisabled={isBusy}
              onToggle={() => toggle(option.id)}
            />
          ))}
        </fieldset>
      </SetupStepLayout>
      <SetupPreview type="channels" channels={[OWN_ENTRY, ...selected.flatMap(getPreviewEntry)]} />
    </>
  );
}
