/** Links to the application that are opened outside it. */
export abstract class DeepLinkService {
  abstract initializeDeepLinks(): void;
}
