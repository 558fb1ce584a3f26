/*
 * Starts the application from its root component and configuration; a rejected start ends in
 * `reportFailedStart`.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/configuration/app-config';
import { RootComponent } from './app/root';
import { reportFailedStart } from './app/report-failed-start';

bootstrapApplication(RootComponent, appConfig).catch(reportFailedStart);
