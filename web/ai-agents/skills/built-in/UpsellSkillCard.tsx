/*
 * Connects the upselling card to its own settings query and switch mutation, apart from the
 * agent's other skills. The query suspends, so the card needs a boundary above it.
 */
import { useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { salesSkillSettingsQuery, useSwitchSalesSkill } from "@/services/upsell/skill-settings";
import { SkillCard } from "../SkillCard";
import { describeSwitch } from "../skill-texts";
import type { BuiltInSkillCardProps } from "./BuiltInSkillCard";

export function UpsellSkillCard({ skill: { name, ...texts }, disabled, onOpen }: BuiltInSkillCardProps) {
  const { agentId = "" } = useParams();
  const settings = salesSkillSettingsQuery.useSuspenseQuery(agentId).data;
  // Any status other than "active" counts as off. A missing goal then blocks the switch, but an
  // active skill can still be switched off.
  const isOn = settings.status === "active";
  const { mutate, isPending } = useSwitchSalesSkill({
    // The second argument holds what was passed to mutate, so the toast names the requested state,
    // not the one from this render.
    onSuccess: (_, { isOn: wasTurnedOn }) => void showToast({ kind: "success", content: describeSwitch(wasTurnedOn) }),
    onError: () => void showToast({ kind: "error", content: "Couldn't save skill." }),
  });
  return (
    <SkillCard
      {...texts}
      disabled={disabled}
      title={name}
      enabled={isOn}
      isLoading={isPending}
      setupRequired={!isOn && !settings.goal}
      onEnabledChange={(enabled) => mutate({ agentId, isOn: enabled })}
      onOpen={disabled ? undefined : onOpen}
    />
  );
}
