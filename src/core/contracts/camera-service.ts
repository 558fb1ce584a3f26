/** Pictures from the phone. Fails when the owner refuses or takes none. */
export abstract class CameraService {
  abstract getPictureFromCamera(): Promise<Blob>;
  abstract getPictureFromMediaLibrary(): Promise<Blob>;
}
