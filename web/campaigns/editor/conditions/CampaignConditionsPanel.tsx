/*
 * Shows the conditions of the campaign being edited and the ways to change them. The inline editor
 * writes page URL rules straight into the form, while the summary's tags and the button open a
 * modal that returns a whole draft at once. The draft is derived from the form on each render, so
 * the panel stores no conditions itself and both ways start from the same values.
 */
import { useState } from "react";
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { Adjust } from "@/icons/lib/Adjust";
import { track } from "@/services/analytics/analytics.instance";
import { CampaignAnalyticsElement, campaignPayloads } from "../../campaign-analytics";
import { isUrlRule } from "../../model/campaign-rule";
import { useCampaignForm } from "../form/form-context";
import { countImplicitRules } from "../form/rule-checks";
import styles from "./CampaignConditionsPanel.module.css";
import { ConditionsModal } from "./ConditionsModal";
import { ConditionsSummary } from "./ConditionsSummary";
import { type ConditionsDraft, replaceUrlRules, toConditionsDraft } from "./conditions-draft";
import { canEditUrlRulesInline, InlineUrlRuleEditor } from "./urls/InlineUrlRuleEditor";

export function CampaignConditionsPanel({ unreadRulesCount }: { unreadRulesCount: number }) {
  const { values, change } = useCampaignForm();
  const { pathname } = useLocation();
  // Undefined means closed. An empty object opens the modal at its top, and `{ activeRuleId:
  // "frequency" }` opens it at that section.
  const [modal, setModal] = useState<{ activeRuleId?: string }>();
  const draft = toConditionsDraft(values);
  const urlRules = draft.rules.filter(isUrlRule);

  function commit(committed: ConditionsDraft) {
    // The draft calls the frequency `type`, but the form calls it `greetingApiType`. This undoes
    // the renaming in `toConditionsDraft`; spreading `type` along would leave the form's frequency
    // as it was.
    const { type, ...fields } = committed;
    change({ ...fields, greetingApiType: type });
    setModal(undefined);
    track().campaignEditorConditionsChanged(
      campaignPayloads.campaignEditorConditionsChanged(committed, pathname, CampaignAnalyticsElement.ConditionsModal),
    );
  }

  // The inline editor gets the number of other conditions, including implicit ones: 5 rules of
  // which 2 are URL rules, plus 1 implicit, give 5 - 2 + 1 = 4. Its changes are applied to the
  // form's current `rules` through an updater, not to the ones captured by this render.
  return (
    <section className={styles.panel} aria-label="Campaign conditions">
      <div>
        <Text as="h2" size="lg" bold>
          Campaign conditions
        </Text>
        <Text as="p" className={styles.note}>
          Choose where, when and to whom it appears.
        </Text>
      </div>
      {canEditUrlRulesInline(urlRules) && (
        <InlineUrlRuleEditor
          urlRules={urlRules}
          nonUrlRulesCount={draft.rules.length - urlRules.length + countImplicitRules(draft)}
          onUrlRulesChange={(changed) => change(({ rules }) => ({ rules: replaceUrlRules(rules, changed) }))}
        />
      )}
      <ConditionsSummary draftGreeting={draft} onOpen={(activeRuleId) => setModal({ activeRuleId })} />
      {unreadRulesCount > 0 && (
        <Text as="p" size="sm" className={styles.note}>
          {countOf(unreadRulesCount, "more condition")} can't be edited here and will be kept.
        </Text>
      )}
      <div>
        <Button kind="secondary" size="sm" icon={Adjust} onClick={() => setModal({})}>
          Edit conditions
        </Button>
      </div>
      {modal && (
        <ConditionsModal {...modal} draftGreeting={draft} onCommit={commit} onDiscard={() => setModal(undefined)} />
      )}
    </section>
  );
}
