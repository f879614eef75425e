/*
 * Draws a website panel, joined by a connector to a chat panel that is marked as connected. Name
 * and logo fill the website panel, while the tone and the label go to the illustration around
 * both, so one drawing serves the different sources of `IntegrationWelcomeModal`.
 */
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { Bubble, Connector, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import type { IconComponent } from "@/icons/icon-component";
import { Check } from "@/icons/lib/Check";

interface ConnectedSourceIllustrationProps {
  tone: Tone;
  /**
   * Renamed to `Logo` where it is used, because JSX takes a lowercase tag for a built-in element.
   */
  logo: IconComponent;
  name: string;
  /**
   * Belongs to the picture as a whole; the logo inside is hidden from assistive technology.
   */
  label: string;
}

/** A website whose visitors chat with the business. */
export const ConnectedSourceIllustration = ({ tone, logo: Logo, name, label }: ConnectedSourceIllustrationProps) => (
  <Illustration height={170} tone={tone} label={label}>
    <Panel x={30} y={26} width={128} height={118}>
      <Logo aria-hidden x={12} y={12} width={22} height={22} />
      <Words x={42} y={18}>
        {name}
      </Words>
      <Lines x={12} y={50} widths={[92, 68]} heading />
      <Lines x={12} y={84} widths={[100, 84]} />
    </Panel>
    <Connector d="M162 85H196" />
    <Panel x={200} y={26} width={132} height={118}>
      <Person x={12} y={12} tone="gray" />
      <Bubble x={40} y={12} widths={[58]} />
      <Bubble x={48} y={46} widths={[50, 36]} own />
      <IconTile x={12} y={84} size={22} icon={Check} tone="green" />
      <Words x={42} y={90}>
        Connected
      </Words>
    </Panel>
  </Illustration>
);
