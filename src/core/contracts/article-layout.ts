/** The layouts of article chapters. */
export const ArticleLayoutType = {
  Type1: 'type1',
  Type2: 'type2',
  Type3: 'type3',
  Type4: 'type4',
  Type5: 'type5',
  Type2Var1: 'type2Var1',
  Type3Var1: 'type3Var1',
  Type4Var1: 'type4Var1',
  Type5Var1: 'type5Var1',
} as const;
export type ArticleLayoutType = (typeof ArticleLayoutType)[keyof typeof ArticleLayoutType];

export interface ArticleLayoutLimit {
  readonly type: ArticleLayoutType;
  /** How many images a chapter of the layout shows. */
  readonly imageLimit: number;
  readonly paragraphLimit: number;
  readonly shownName: string;
}

const limit = (
  type: ArticleLayoutType,
  imageLimit: number,
  paragraphLimit: number,
  shownName: string,
): ArticleLayoutLimit => ({ type, imageLimit, paragraphLimit, shownName });

export const articleLayoutLimits: Readonly<Record<ArticleLayoutType, ArticleLayoutLimit>> = {
  type1: limit('type1', 0, 1, 'K1'),
  type2: limit('type2', 1, 1, 'K2'),
  type3: limit('type3', 2, 1, 'K3'),
  type4: limit('type4', 1, 2, 'K4'),
  type5: limit('type5', 2, 2, 'K5'),
  type2Var1: limit('type2Var1', 1, 1, 'K2 - Single Kal Illustration - Single Paragraph'),
  type3Var1: limit('type3Var1', 2, 1, 'K3 - Variation - Original Size Image'),
  type4Var1: limit('type4Var1', 1, 2, 'K4 - Single Kal Illustration - Two Paragraphs'),
  type5Var1: limit('type5Var1', 2, 2, 'K5 - Variation - Original Size Image'),
};
