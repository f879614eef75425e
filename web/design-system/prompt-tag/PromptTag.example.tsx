/*
 * Shows the prompt tag in every colour, plain and inverted, and with an icon in three variants.
 */
import { Sparkles } from "@/icons/lib/Sparkles";
import { PromptTag, PromptTagColor } from "./PromptTag";

const row = { display: "flex", flexWrap: "wrap", alignItems: "center", gap: 8, marginBottom: 12 } as const;

export function Colors() {
  // One row for each setting of inverted, with the colour's key as the text.
  return [false, true].map((inverted) => (
    <div key={String(inverted)} style={row}>
      {Object.entries(PromptTagColor).map(([name, color]) => (
        <PromptTag key={name} value={name} color={color} inverted={inverted} />
      ))}
    </div>
  ));
}

export function WithAnIcon() {
  // isActive comes together with interactive, since it changes nothing alone.
  return (
    <div style={row}>
      <PromptTag value="Summarize" icon={Sparkles} color="purple" />
      <PromptTag value="Summarize" icon={Sparkles} color="purple" interactive isActive />
      <PromptTag value="Summarize" icon={Sparkles} color="purple" size="large" />
    </div>
  );
}
