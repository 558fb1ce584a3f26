/** Tags that select a whole section of the knowledge base. */
export const GoodToKnowSearchType = { Featured: 'Featured', Emergency: 'Emergency' } as const;
