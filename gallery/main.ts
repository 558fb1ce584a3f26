import { bootstrapApplication } from '@angular/platform-browser';
import { GalleryComponent } from './gallery';
import { provideGallery } from './provide-gallery';

void bootstrapApplication(GalleryComponent, { providers: [provideGallery()] });
