/**
 * Defines the shape of a question with its answer, and the sample shop's list of them. The list's
 * type demands at least one entry, so code that takes the first one needn't handle undefined.
 */
export interface KnowledgeEntry {
  /**
   * Phrased as a customer would ask it; one entry may cover two matters, such as delivery time and
   * the whereabouts of a parcel.
   */
  question: string;
  /**
   * The page test expects the answer about winter word for word, so the two have to change
   * together.
   */
  answer: string;
}

/** What the shop knows about plants and parcels; its AI agent answers from it. */
export const KNOWLEDGE: [KnowledgeEntry, ...KnowledgeEntry[]] = [
  {
    question: "Which soil do you use for succulents?",
    answer: "Two parts potting soil, one part sand. They hate wet feet.",
  },
  {
    question: "Can I water with cold tap water?",
    answer: "Let it stand overnight, most plants prefer room temperature.",
  },
  {
    question: "My calathea folds its leaves in the evening. Is it ill?",
    answer: "Not at all, it's going to sleep 🙂",
  },
  {
    question: "How do I clean dusty leaves?",
    answer: "Wipe them with a damp cloth, and support each leaf with your hand.",
  },
  { question: "Do I need fertiliser in winter?", answer: "No, plants rest from October to March." },
  {
    question: "Is a north window bright enough for a pilea?",
    answer: "It will live, but it grows faster near an east window.",
  },
  { question: "When should I repot?", answer: "In spring, as soon as roots look out of the bottom." },
  {
    question: "Why do the leaves turn yellow?",
    answer: "Mostly from too much water. Let the upper 3 cm of the soil dry out before you water again.",
  },
  {
    question: "How long does the delivery take, and where is my parcel?",
    answer: "Parcels take two to four working days. The link in your e-mail shows where yours is.",
  },
  { question: "Can I return a plant?", answer: "Yes, any plant within 30 days. We'll e-mail you a label." },
];
