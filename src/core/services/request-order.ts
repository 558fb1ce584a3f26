/** Orders overlapping requests: a response is stale once a newer request has had its response. */
export class RequestOrder {
  private started = 0;
  private newestAnswered = 0;

  /**
   * Call when a request starts. Call the returned function with the response: it returns false for a stale
   * one.
   */
  begin(): () => boolean {
    const request = ++this.started;
    return () => {
      if (request < this.newestAnswered) return false;
      this.newestAnswered = request;
      return true;
    };
  }
}
